#version 300 es
// A corner of something opaque. How near it is follows from its place in a stack, not in space.
layout(location = 0) in vec3 corner;
layout(location = 1) in float depth;
layout(location = 2) in vec4 fill;

uniform mat4 view;
out vec4 shade;

void main() {
    gl_Position = view * vec4(corner, 1);
    gl_Position.z = depth * gl_Position.w;
    shade = fill;
}
