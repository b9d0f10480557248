// The page holds distances to the letters' edges; style is the distance that counts as the edge.
uniform sampler2D Image;
varying vec4 color;
varying vec2 uv;
varying float style;

void main() {
    float distance = texture2D(Image, uv).r;
    float soft = max(fwidth(distance), 0.004) * 0.7;
    gl_FragColor = color * smoothstep(style - soft, style + soft, distance);
}
