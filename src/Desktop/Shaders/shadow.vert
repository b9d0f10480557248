// The soft shadow of an upright rounded box on the ground: contact darkness, and a cast part that softens with height.
uniform vec4 ViewProjection[4];
attribute vec3 aPosition;
attribute vec4 aTex1;     // centre, direction of the x axis
attribute vec4 aTex2;     // half the sides, strength, height
attribute vec4 aTex3;     // corner radius, height over the ground
varying vec2 local;
varying vec4 box;
varying vec4 fall;        // where the top's shadow lands, corner radius, height over the ground

void main() {
    vec2 turn = aTex1.zw;
    vec2 drop = vec2(0.53, -0.69) * (aTex2.w + aTex3.y);
    box = aTex2;
    fall = vec4(drop.x * turn.x + drop.y * turn.y, -drop.x * turn.y + drop.y * turn.x, aTex3.xy);
    // The corners go no further than the shadow: pixels without any are not free.
    vec2 reach = aTex2.xy + 0.12 + 0.2 * aTex3.y;
    local = mix(min(-reach, fall.xy - reach), max(reach, fall.xy + reach), aPosition.xy * 0.5 + 0.5);
    vec2 world = aTex1.xy + vec2(local.x * turn.x - local.y * turn.y, local.x * turn.y + local.y * turn.x);
    emit(mul4(ViewProjection, vec4(world, 0.0, 1.0)));
}
