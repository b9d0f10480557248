// Colours are premultiplied.
uniform sampler2D Image;
varying vec4 color;
varying vec2 uv;
varying float style;

void main() {
    gl_FragColor = texture2D(Image, uv) * color;
}
