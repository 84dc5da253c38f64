#version 300 es
// One quad of the painter: a shape, a glyph or a picture, placed anywhere in space.
layout(location = 0) in vec3 center;
layout(location = 1) in vec3 right;
layout(location = 2) in vec3 up;
layout(location = 3) in vec2 extent;    // half its size, in its own units
layout(location = 4) in vec4 form;      // roundness, width of the edge, softness, reach of a glyph's distances
layout(location = 5) in vec4 cut;       // middle of the rectangle in which it shows, and half its size
layout(location = 6) in vec4 turn;      // a point, the part of a clockwise turn about it that shows, and the cut's turn
layout(location = 7) in vec4 texels;
layout(location = 8) in vec4 topColor;
layout(location = 9) in vec4 bottomColor;
layout(location = 10) in vec4 edgeColor;
layout(location = 11) in vec4 kind;     // glyph, picture, grey, glow: 0 or 1 each

uniform mat4 view;
uniform float step;                     // by which a quad of a stack is nearer than the one before
uniform vec2 screen;                    // in pixels

out vec2 place;
out vec2 within;          // the cut, from its middle
out vec3 beyond;          // the beginning of the sweep, its end, and the middle of what it leaves out
centroid out vec2 texel;  // never beyond its room in the atlas
flat out vec2 size;
flat out vec4 shape;
flat out vec4 limits;     // half the size of the cut, the part of the sweep, and a pixel's size
flat out vec4 top;
flat out vec4 bottom;
flat out vec4 edge;
flat out vec4 kinds;

void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    // Two more pixels on every side leave room for smooth edges.
    vec4 middle = view * vec4(center, 1);
    vec4 beside = view * vec4(center + right, 1);
    vec4 above = view * vec4(center + up, 1);
    vec2 pixels = vec2(length((beside.xy / beside.w - middle.xy / middle.w) * screen),
                       length((above.xy / above.w - middle.xy / middle.w) * screen)) * 0.5;
    vec2 reach = corner * (1.0 + (kind.x + kind.y > 0.0 ? vec2(0) : 2.0 / max(pixels, vec2(0.01)) + form.z / extent));
    gl_Position = view * vec4(center + right * reach.x + up * reach.y, 1);
    if (step > 0.0) gl_Position.z = (1.0 - step * float(gl_InstanceID + 1)) * gl_Position.w;
    place = extent * reach;
    texel = mix(texels.xy, texels.zw, corner * 0.5 + 0.5);
    size = extent;
    shape = form;
    limits = vec4(cut.zw, turn.z, max(length(extent / max(pixels, vec2(0.01))) * 0.7071, 1e-6));
    vec2 axis = vec2(cos(turn.w), sin(turn.w)), away = place - cut.xy, point = place - turn.xy;
    within = vec2(dot(away, axis), dot(away, vec2(-axis.y, axis.x)));
    float end = turn.z * 6.2831853;
    beyond = vec3(-point.x, dot(point, vec2(cos(end), -sin(end))), -dot(point, vec2(sin(end * 0.5), cos(end * 0.5))));
    top = topColor;
    bottom = bottomColor;
    edge = edgeColor;
    kinds = kind;
}
