#version 440

layout(location = 0) in vec2 qt_TexCoord0;
layout(location = 0) out vec4 colour;

layout(std140, binding = 0) uniform buf {
    mat4 qt_Matrix;
    float qt_Opacity;
    float lightness;
    vec2 reach;  // of the blur, as a part of the picture
};

layout(binding = 1) uniform sampler2D source;

void main()
{
    // Rings of the same number of samples, each turned a little, weighted like a bell.
    vec4 sum = texture(source, qt_TexCoord0);
    float weights = 1.0;
    for (int ring = 1; ring <= 4; ++ring) {
        float far = float(ring) / 4.0;
        float weight = exp(-2.5 * far * far);
        for (int i = 0; i < 8; ++i) {
            float angle = (float(i) + 0.5 * float(ring)) * 0.785398;
            sum += weight * texture(source, qt_TexCoord0 + reach * far * vec2(cos(angle), sin(angle)));
            weights += weight;
        }
    }
    colour = sum / weights;
    colour.rgb *= lightness;
    colour *= qt_Opacity;
}
