uniform vec4 ViewProjection[4];
attribute vec3 aPosition;
attribute vec3 aNormal;
attribute vec4 aColor0;   // paint, and how much sky the point sees
attribute vec4 aColor1;   // share of the tint, gloss, glow
attribute vec2 aTex0;     // place on the mark
attribute vec4 aTex1;     // three rows of the object's matrix
attribute vec4 aTex2;
attribute vec4 aTex3;
attribute vec4 aTex4;     // tint and gloss
attribute vec4 aTex5;     // the mark's place on the texture
attribute vec4 aTex6;     // the mark's colour
attribute vec4 aTex7;     // brightness, whether it is lit, alpha
varying vec3 normal;
varying vec4 paint;
varying vec4 surface;
varying vec4 mark;
varying vec4 markColor;
varying vec2 light;

void main() {
    vec4 p = vec4(aPosition, 1.0);
    vec3 world = vec3(dot(aTex1, p), dot(aTex2, p), dot(aTex3, p));
    // Light is reckoned with height upwards; the world counts depth.
    normal = vec3(dot(aTex1.xyz, aNormal), dot(aTex2.xyz, aNormal), -dot(aTex3.xyz, aNormal));
    paint = vec4(aColor0.rgb * mix(vec3(1.0), aTex4.rgb, aColor1.r), aColor0.a);
    surface = vec4(aColor1.g * aTex4.a, aColor1.b, aTex7.y, aTex7.z);
    mark = vec4(mix(aTex5.xy, aTex5.zw, aTex0), aTex0);
    markColor = aTex6;
    light = vec2(max(aTex7.x, 0.0), 1.0 + min(aTex7.x, 0.0));
    emit(mul4(ViewProjection, vec4(world, 1.0)));
}
