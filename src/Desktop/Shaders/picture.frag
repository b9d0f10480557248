// Colours are premultiplied; style is how gray the picture is.
uniform sampler2D Image;
varying vec4 color;
varying vec2 uv;
varying float style;

void main() {
    vec4 c = texture2D(Image, uv) * color;
    gl_FragColor = vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(0.30, 0.59, 0.11))), style), c.a);
}
