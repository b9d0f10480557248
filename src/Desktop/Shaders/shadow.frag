varying vec2 local;
varying vec4 box;
varying vec4 fall;

float away(vec2 p) {
    vec2 q = abs(p) - box.xy + fall.z;
    return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - fall.z;
}

void main() {
    float rise = fall.w;
    float near = (1.0 - smoothstep(-0.05, 0.10, away(local))) * max(0.0, 1.0 - rise * 4.0);
    vec2 foot = fall.xy * rise / max(box.w + rise, 0.001);
    float low = 1.0 - smoothstep(-0.06 - rise * 0.2, 0.06 + rise * 0.2, away(local - mix(foot, fall.xy, 0.35)));
    float high = 1.0 - smoothstep(-0.10 - rise * 0.2, 0.11 + rise * 0.2, away(local - mix(foot, fall.xy, 0.85)));
    float dark = 1.0 - (1.0 - 0.40 * near * near) * (1.0 - 0.62 * max(low, high));
    gl_FragColor = vec4(0.10, 0.06, 0.20, 1.0) * (dark * box.z);
}
