#version 300 es
precision mediump float;

in vec4 shade;
out vec4 color;

void main() { color = shade; }
