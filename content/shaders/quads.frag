#version 300 es
precision highp float;

in vec2 place;
in vec2 within;
in vec3 beyond;
centroid in vec2 texel;
flat in vec2 size;
flat in vec4 shape;
flat in vec4 limits;
flat in vec4 top;
flat in vec4 bottom;
flat in vec4 edge;
flat in vec4 kinds;

uniform sampler2D atlas;
out vec4 color;

float BoxDistance(vec2 point, vec2 extent, float round) {
    vec2 beyond = abs(point) - extent + round;
    return length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - round;
}

// How much of the pixel lies inside, for a distance to the border in pixels.
float Inside(float distance) { return clamp(0.5 - distance, 0.0, 1.0); }

void main() {
    vec4 image = texture(atlas, texel);
    float part = limits.z, pixel = limits.w;
    vec2 outside = abs(within) - limits.xy;
    float cover = Inside(max(outside.x, outside.y) / pixel);
    // A small sweep is over behind any of its borders, one of more than a half only behind all.
    if (part < 1.0)
        cover *= Inside((part > 0.5 ? min(min(beyond.x, beyond.y), beyond.z) : max(max(beyond.x, beyond.y), beyond.z)) / pixel);
    if (kinds.y > 0.5) {
        color = image * vec4(top.rgb * top.a, top.a);
    } else {
        // A box has its edge inside, a glyph around it.
        // The distances of a glyph end at its reach: there the softest edge has to be over, however small the text.
        if (kinds.x > 0.5) pixel = clamp(pixel, 1e-6, max(2.0 * (shape.w - shape.y), 1e-6));
        float distance = kinds.x > 0.5 ? (0.502 - image.a) * 2.0 * shape.w - shape.y : BoxDistance(place, size, shape.x);
        vec4 fill = mix(bottom, top, clamp(place.y / size.y * 0.5 + 0.5, 0.0, 1.0));
        fill = mix(fill, edge, shape.y > 0.0 ? 1.0 - Inside((distance + shape.y) / pixel) : 0.0);
        cover *= shape.z > 0.0 ? smoothstep(shape.z, -shape.z, distance) : Inside(distance / pixel);
        color = vec4(fill.rgb * fill.a, fill.a);
    }
    color *= cover;
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.55, 0.15))), kinds.z);
    color.a *= 1.0 - kinds.w;
}
