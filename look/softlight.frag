#version 440
layout(location = 0) in vec2 qt_TexCoord0;
layout(location = 0) out vec4 colour;
layout(std140, binding = 0) uniform buf {
    mat4 qt_Matrix;
    float qt_Opacity;
    vec4 tint;
    float heart;
};

void main() {
    float rest = max(0.0, 1.0 - 2.0 * length(qt_TexCoord0 - 0.5));
    float even = rest * rest * (3.0 - 2.0 * rest);
    float light = mix(even, rest * rest * rest + 0.35 * even * rest, heart);
    // A little noise, so that wide lights don't show bands.
    float grain = fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453) - 0.5;
    colour = tint * clamp(light + grain / 255.0, 0.0, 1.0) * qt_Opacity;
}
