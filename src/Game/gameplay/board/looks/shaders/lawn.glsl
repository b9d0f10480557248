// Shared by all grounds. Places are in toy units; one pixel is px wide.
float hash(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

float noise(vec2 p) {
    vec2 i = floor(p);
    vec2 f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + vec2(1, 1)), f.x), f.y);
}

float blots(vec2 p) { return noise(p * 0.7) * 0.6 + noise(p * 2.1) * 0.4; }

float over(float edge, float px) { return 1.0 - smoothstep(-px, px, edge); }

uniform vec4 Green;           // 1: lawn, 0: paving

// Small sandstone slabs, every other row moved by half a stone.
vec3 cobbles(vec2 p, float px) {
    vec2 size = vec2(0.52, 0.36);
    float row = floor(p.y / size.y);
    vec2 q = vec2(p.x + 0.5 * size.x * mod(row, 2.0), p.y);
    vec2 stone = floor(q / size);
    vec2 inside = (fract(q / size) - 0.5) * size;
    vec2 corner = abs(inside) - size * 0.5 + 0.07;
    float edge = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - 0.055;
    vec3 face = vec3(0.93, 0.77, 0.63) * (0.93 + 0.09 * hash(stone) + 0.04 * blots(p));
    face = mix(face, face * 1.06 + 0.02, smoothstep(-0.03, -0.01, edge) * step(inside.x, inside.y));
    return mix(vec3(0.76, 0.56, 0.49), face, over(edge, px));
}

// Leafy clumps and blossoms strewn over the grass.
vec3 lawn(vec2 p, float px) {
    if (Green.x < 0.5)
        return cobbles(p, px);
    vec3 grass = vec3(0.585, 0.745, 0.30) * (0.96 + 0.08 * blots(p));
    vec2 lot = floor(p / 0.78);
    float kind = hash(lot + 3.1);
    vec2 q = p - (lot + 0.25 + 0.5 * vec2(hash(lot), hash(lot + 7.3))) * 0.78;
    if (kind < 0.42) {
        float clump = min(min(length(q + vec2(0.12, 0.0)) - 0.085, length(q - vec2(0.02, 0.05)) - 0.075),
            min(length(q - vec2(0.12, -0.02)) - 0.08, length(q + vec2(0.0, 0.04)) - 0.085));
        float low = min(length(q + vec2(0.11, 0.05)) - 0.09,
            min(length(q - vec2(0.0, -0.10)) - 0.09, length(q - vec2(0.12, -0.07)) - 0.08));
        float tips = min(length(q + vec2(0.12, -0.03)) - 0.045,
            min(length(q - vec2(0.02, 0.085)) - 0.035, length(q - vec2(0.115, 0.015)) - 0.038));
        grass = mix(grass, vec3(0.435, 0.63, 0.27), over(low, px));
        grass = mix(grass, vec3(0.68, 0.815, 0.375), over(clump, px));
        grass = mix(grass, vec3(0.81, 0.90, 0.495), over(tips, px));
    } else if (kind > 0.90) {
        float petals = 0.095 + 0.03 * cos(atan(q.x, q.y) * 5.0);
        grass = mix(grass, vec3(0.30, 0.47, 0.29), 0.5 * over(length(q - vec2(0.03, -0.055)) - petals, 0.03));
        grass = mix(grass, vec3(0.97, 0.72, 0.78), over(length(q - vec2(0.008, -0.018)) - petals, px));
        grass = mix(grass, vec3(1.0, 0.96, 0.93), over(length(q) - petals, px));
        grass = mix(grass, vec3(1.0, 0.72, 0.22), over(length(q) - 0.036, px));
    }
    return grass;
}
