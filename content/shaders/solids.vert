#version 300 es
// One rigid part of a model. The light is fixed: warm from the upper left, cool from below.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec3 right;
layout(location = 3) in vec3 up;
layout(location = 4) in vec3 forward;
layout(location = 5) in vec4 origin;    // and how narrow the part is at its top
layout(location = 6) in vec4 tint;
layout(location = 7) in vec4 look;      // grey, flat, how far a chain has run, snow: 0 to 1 each

uniform mat4 view;
out vec4 shade;
out float link;  // along a chain; elsewhere it stays in the middle of one

const vec3 sun = vec3(-0.42, 0.78, -0.46);

void main() {
    float narrow = mix(1.0, origin.w, corner.y + 0.5);
    vec3 point = corner * vec3(narrow, 1, narrow);
    gl_Position = view * vec4(origin.xyz + right * point.x + up * point.y + forward * point.z, 1);
    if (origin.y < -2.0) gl_Position = vec4(2, 2, 2, 1);  // sunk: the ground, drawn flat before, hides nothing

    vec3 slope = normal + vec3(0, (1.0 - origin.w) * 0.5 * length(normal.xz), 0);
    vec3 facing = normalize(right * (slope.x / dot(right, right)) + up * (slope.y / dot(up, up)) +
                            forward * (slope.z / dot(forward, forward)));
    float lit = max(dot(facing, sun), 0.0);
    vec3 light = mix(vec3(0.50, 0.52, 0.62), vec3(0.68, 0.68, 0.70), facing.y * 0.5 + 0.5) + lit * vec3(0.50, 0.46, 0.36);
    vec3 color = mix(tint.rgb, vec3(0.94, 0.97, 1.0), look.w * smoothstep(0.3, 0.7, facing.y));
    color *= mix(light, vec3(1), look.y);
    color = mix(color, vec3(dot(color, vec3(0.3, 0.55, 0.15))), look.x);
    shade = vec4(color * tint.a, tint.a);
    link = look.z > 0.0 ? corner.z * length(forward) * 0.55 - look.z : 0.5;
}
