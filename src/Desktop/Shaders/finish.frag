// The finished scene on its way to the window: sun from the upper left, a cool far edge.
uniform sampler2D Image;
uniform sampler2D Behind;    // what stands still
uniform vec4 SunTint;
uniform vec4 SunGlow;
varying vec4 color;
varying vec2 uv;
varying float style;

void main() {
    vec4 moving = texture2D(Image, uv);
    vec3 c = moving.rgb + texture2D(Behind, uv).rgb * (1.0 - moving.a);
    float sun = max(1.0 - length(uv * vec2(1.0, 1.78)) / 1.16, 0.0);
    float edge = smoothstep(0.62, 1.12, length((uv - vec2(0.5, 0.42)) / vec2(0.76, 0.65)));
    c *= mix(vec3(1.0), vec3(0.58, 0.70, 0.80), 0.7 * edge);
    gl_FragColor = vec4(c * mix(vec3(1.0), SunTint.rgb, sun) + SunGlow.rgb * sun * sun, 1.0);
}
