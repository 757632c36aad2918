#version 440

layout(location = 0) in vec2 spot;
layout(location = 1) in vec4 tint;
layout(location = 2) in vec2 tone;

layout(location = 0) out vec4 colour;

layout(binding = 1) uniform sampler2D source;

void main()
{
    vec4 pixel = texture(source, spot);
    float grey = dot(pixel.rgb, vec3(0.299, 0.587, 0.114));
    pixel.rgb = min(mix(vec3(grey), pixel.rgb, tone.x) * tone.y, vec3(pixel.a));
    colour = pixel * tint;
}
