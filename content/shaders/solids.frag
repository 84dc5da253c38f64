#version 300 es
precision mediump float;

in vec4 shade;
in float link;
out vec4 color;

void main() {
    float gap = 1.0 - smoothstep(0.12, 0.3, 0.5 - abs(fract(link) - 0.5));
    color = vec4(shade.rgb * (1.0 + 0.9 * gap), shade.a);
}
