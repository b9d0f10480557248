// A paving slab for each cell, lawn beyond the walls, and the walls' shadows. Cells are one unit wide with whole numbers in their middles.
uniform sampler2D Image;      // distance to the road's edge
uniform vec4 Area;            // lower left and upper right corner of the painting, in cells
uniform vec4 Lawn;            // where the lawn's pattern begins
uniform vec4 Streets;         // the columns in which the side streets from the left and the right end
varying vec4 color;
varying vec2 uv;

const float toy = 1.28;

float road(vec2 cell) {
    vec2 t = (cell - Area.xy) / (Area.zw - Area.xy);
    return (texture2D(Image, vec2(t.x, 1.0 - t.y)).r * 0.6 - 0.2) * toy;
}

// A side street in row 1. Its end bends down into the exit row.
vec3 street(vec3 ground, vec2 cell, float px) {
    vec2 p = (vec2(min(cell.x - Streets.x, Streets.y - cell.x), cell.y - 1.0)) * toy;
    vec2 corner = p - toy * 0.5 + 0.60;
    float end = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - 0.56;
    float open = -toy * 0.5 - p.y;
    vec3 asphalt = vec3(0.416, 0.353, 0.549) * (0.97 + 0.05 * blots(cell * toy) + 0.05 * (noise(cell * toy * 26.0) - 0.5));
    asphalt *= 1.0 - 0.22 * smoothstep(-0.20, -0.09, end);

    // Dashes along the middle, then round the bend.
    vec2 bend = p + toy * 0.5;
    float way = bend.x < 0.0 ? bend.x : atan(bend.x, bend.y) * toy * 0.5;
    float off = bend.x < 0.0 ? p.y : length(bend) - toy * 0.5;
    vec2 dash = vec2(abs(fract(way / 0.503 + 0.5) - 0.5) * 0.503 - 0.10, abs(off));
    asphalt = mix(asphalt, vec3(1.0, 0.902, 0.722), over(length(max(dash, 0.0)) - 0.04, px));

    vec3 kerb = mix(vec3(0.84, 0.62, 0.55), vec3(1.0, 0.89, 0.76), over(end - 0.018, px));
    ground = mix(ground, kerb, over(max(end - 0.035, open), px));
    return mix(ground, asphalt, over(max(end + 0.05, open), px));
}

void main() {
    vec2 cell = mix(Area.xw, Area.zy, uv);
    vec2 p = cell * toy;
    float px = fwidth(p.x);
    float d = road(cell);

    // The slab's upper left edge is lit.
    vec2 inSlab = (fract(cell + 0.5) - 0.5) * toy;
    vec2 corner = abs(inSlab) - toy * 0.5 + 0.125;
    float slab = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - 0.105;
    vec3 floor_ = vec3(0.925, 0.870, 0.855) * (0.975 + 0.03 * hash(floor(cell + 0.5)) + 0.03 * blots(p));
    vec3 edge = mix(vec3(0.84, 0.775, 0.785), vec3(0.975, 0.935, 0.915), smoothstep(-0.2, 0.2, inSlab.y - inSlab.x));
    floor_ = mix(floor_, edge, smoothstep(-0.035, -0.015, slab));
    floor_ = mix(vec3(0.80, 0.725, 0.75), floor_, over(slab, px));

    floor_ = street(floor_, cell, px);

    // Rim and hedge stand at d < 0; they shade what lies away from the sun and hug all of it.
    float shade = 0.0;
    for (int i = 1; i <= 5; i++) {
        float ahead = road(cell + vec2(-0.033, 0.043) / toy * float(i));
        shade = max(shade, 1.0 - smoothstep(-0.16, -0.06, ahead + 0.02 * float(i)));
    }
    floor_ *= mix(vec3(1.0), vec3(0.63, 0.52, 0.72), shade * 0.85);
    floor_ *= mix(vec3(1.0), vec3(0.80, 0.72, 0.84), exp(-max(d, 0.0) * 8.0) * 0.8);
    gl_FragColor = vec4(mix(lawn(p + Lawn.xy, px), floor_, smoothstep(-0.15, -0.13, d)), 1.0);
}
