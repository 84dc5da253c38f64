#version 300 es
// A picture over the whole frame: one triangle, whose corners reach beyond it.
uniform vec2 offset;  // where in the picture it begins
uniform vec2 more;    // pictures than one, side by side and above each other
out vec2 place;

void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    place = offset + corner * (1.0 + more);
    gl_Position = vec4(corner * 2.0 - 1.0, 0, 1);
}
