// The sun stands at the upper left. Colours are squared before and rooted after lighting: a cheap gamma of 2.
uniform sampler2D Image;
const vec3 sunDirection = vec3(-0.40, 0.52, 0.755);
const vec3 sunColor = vec3(0.86, 0.76, 0.60);
const vec3 skyColor = vec3(0.44, 0.42, 0.58);
const vec3 groundColor = vec3(0.36, 0.22, 0.44);
const vec3 eye = vec3(0.0, -0.26, 0.966);
varying vec3 normal;
varying vec4 paint;
varying vec4 surface;    // gloss, glow, whether it is lit, alpha
varying vec4 mark;
varying vec4 markColor;
varying vec2 light;

vec3 lacquer(vec3 albedo, vec3 n) {
    float sun = clamp(dot(n, sunDirection) * 0.85 + 0.15, 0.0, 1.0) * smoothstep(0.15, 0.75, paint.a);
    vec3 ambient = mix(groundColor, skyColor, n.z * 0.5 + 0.5) * paint.a;
    vec3 c = albedo * (sunColor * sun + ambient + surface.g * 0.8);

    // A soft window of light above the table and a small bright sun.
    vec3 r = reflect(-eye, n);
    float edge = 1.0 - max(dot(n, eye), 0.0);
    float fresnel = 0.05 + 0.5 * edge * edge * edge * edge;
    vec2 window = abs(r.xy / max(r.z, 0.05) - vec2(-0.24, 0.50));
    float box = (1.0 - smoothstep(0.06, 0.42, window.x)) * (1.0 - smoothstep(0.02, 0.30, window.y)) * step(0.05, r.z);
    float spark = max(dot(r, sunDirection), 0.0);
    spark *= spark;          // to the power of 64, step by step: pow is slow where no card helps
    spark *= spark;
    spark *= spark;
    spark *= spark;
    spark *= spark;
    spark *= spark;
    c += surface.r * paint.a * (skyColor * fresnel * clamp(r.z + 0.3, 0.0, 1.0) + vec3(0.42) * box + sunColor * spark * 0.5);
    return c / (0.84 + 0.20 * c);
}

void main() {
    vec2 inside = step(vec2(0.0), mark.zw) * step(mark.zw, vec2(1.0));
    vec4 print = texture2D(Image, mark.xy) * (inside.x * inside.y * markColor.a);
    vec3 base = paint.rgb * (1.0 - print.a) + print.rgb * markColor.rgb;
    vec3 c = mix(base * base, lacquer(base * base, normalize(normal)), surface.b);
    gl_FragColor = vec4(mix(sqrt(c) * light.y, vec3(1.0), light.x), 1.0) * surface.a;
}
