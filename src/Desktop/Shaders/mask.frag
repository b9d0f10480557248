// Only the stencil is written, so only the shape counts.
uniform sampler2D Image;
varying vec4 color;
varying vec2 uv;
varying float style;

void main() {
    if (texture2D(Image, uv).a < 0.5) discard;
    gl_FragColor = color;
}
