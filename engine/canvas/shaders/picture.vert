#version 440

layout(location = 0) in vec2 corner;
layout(location = 1) in vec2 cornerSpot;
layout(location = 2) in vec4 cornerTint;  // premultiplied
layout(location = 3) in vec2 cornerTone;  // saturation, brightness

layout(location = 0) out vec2 spot;
layout(location = 1) out vec4 tint;
layout(location = 2) out vec2 tone;

layout(std140, binding = 0) uniform buf {
    mat4 matrix;
    float opacity;
};

out gl_PerVertex { vec4 gl_Position; };

void main()
{
    spot = cornerSpot;
    tint = cornerTint * opacity;
    tone = cornerTone;
    gl_Position = matrix * vec4(corner, 0.0, 1.0);
}
