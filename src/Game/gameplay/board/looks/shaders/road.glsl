// The road below the board: its dashes, the holder's bays, and lawn below. Toy units from the middle of the road's upper edge.
uniform sampler2D Image;
uniform vec4 Area;            // lower left and upper right corner of the painting
uniform vec4 Lane;            // width of the lane, distance of the bays, the bays' middle, the road's width
varying vec4 color;
varying vec2 uv;

void main() {
    vec2 p = mix(Area.xw, Area.zy, uv);
    float px = fwidth(p.x);
    float below = -p.y;
    vec3 asphalt = vec3(0.416, 0.353, 0.549) * (0.97 + 0.05 * blots(p) + 0.05 * (noise(p * 26.0) - 0.5));
    vec2 dash = vec2(abs(fract(p.x / 1.28) - 0.5) * 1.28 - 0.24, abs(below - Lane.x * 0.5));
    asphalt = mix(asphalt, vec3(1.0, 0.902, 0.722), over(length(max(dash, 0.0)) - 0.052, px));

    vec2 bay = vec2((fract(p.x / Lane.y + 0.5) - 0.5) * Lane.y, p.y - Lane.z);
    vec2 rim = vec2(abs(bay.x), -bay.y) - vec2(Lane.y * 0.5 - 0.28, 0.50);
    float box = (rim.y > 0.0 ? length(max(rim, 0.0)) : rim.x) - 0.21;
    float open = max(bay.y - 0.76, abs(p.x) - Lane.y * 3.5);
    asphalt = mix(asphalt, vec3(0.33, 0.275, 0.478), over(max(box, open), px));
    asphalt = mix(asphalt, vec3(1.0, 0.902, 0.722), over(max(abs(box) - 0.03, open), px));

    // The kerb and the hedge above it throw their shadow down.
    asphalt *= 1.0 - 0.35 * (1.0 - smoothstep(0.05, 0.20, below));
    gl_FragColor = vec4(mix(lawn(p, px), asphalt, over(below - Lane.w - 0.14, px)), 1.0);
}
