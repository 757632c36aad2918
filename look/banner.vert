#version 440
layout(location = 0) in vec4 qt_Vertex;
layout(location = 1) in vec2 qt_MultiTexCoord0;
layout(location = 0) out vec2 qt_TexCoord0;
layout(std140, binding = 0) uniform buf {
    mat4 qt_Matrix;
    float qt_Opacity;
    float time;
};
out gl_PerVertex { vec4 gl_Position; };

// Cloth that is held on the left and free on the right.
void main() {
    qt_TexCoord0 = qt_MultiTexCoord0;
    vec4 place = qt_Vertex;
    float free = qt_MultiTexCoord0.x;
    place.y += sin(free * 7.0 - time) * 13.0 * free;
    place.x += sin(free * 5.0 - time + 1.0) * 5.0 * free;
    gl_Position = qt_Matrix * place;
}
