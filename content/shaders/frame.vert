#version 300 es
// A picture over the whole frame: one triangle, whose corners reach beyond it.
out vec2 place;

void main() {
    place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(place * 2.0 - 1.0, 0, 1);
}
