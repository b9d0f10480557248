uniform vec4 ViewProjection[4];
attribute vec3 aPosition;
attribute vec4 aColor0;
attribute vec2 aTex0;
attribute vec4 aColor1;
varying vec4 color;
varying vec2 uv;
varying float style;

void main() {
    color = aColor0;
    uv = aTex0;
    style = aColor1.r;
    emit(mul4(ViewProjection, vec4(aPosition, 1.0)));
}
