// A finished painting in the light of another hour. Green gets colours of its own: a warm light on it would only make it olive.
uniform sampler2D Image;
uniform vec4 GrassDark;
uniform vec4 GrassMiddle;
uniform vec4 GrassLight;
uniform vec4 StoneDark;       // of all else
uniform vec4 StoneMiddle;
uniform vec4 StoneLight;
varying vec4 color;
varying vec2 uv;

vec3 ramp(vec3 dark, vec3 middle, vec3 light, float l) {
    return l < 0.6 ? mix(dark, middle, clamp((l - 0.25) / 0.35, 0.0, 1.0)) : mix(middle, light, clamp((l - 0.6) / 0.32, 0.0, 1.0));
}

void main() {
    vec3 c = texture2D(Image, uv).rgb * color.rgb / max(color.a, 0.001);
    float l = dot(c, vec3(0.30, 0.58, 0.12));
    float green = smoothstep(0.01, 0.10, c.g - max(c.r, c.b));
    vec3 grass = ramp(GrassDark.rgb, GrassMiddle.rgb, GrassLight.rgb, l);
    // All else keeps half of its own colour.
    vec3 tone = ramp(StoneDark.rgb, StoneMiddle.rgb, StoneLight.rgb, l);
    vec3 other = mix(tone, tone + (c - l) * 0.9, 0.75);
    gl_FragColor = vec4(mix(other, grass, green), 1.0) * color.a;
}
