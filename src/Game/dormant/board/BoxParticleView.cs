using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The shadows of a box's pieces: emitters that throw like those of the pieces, on the ground below them.</summary>
public sealed class BoxParticleView(params IReadOnlyList<ParticleEmitter> shadows) : Component
{
    /// <param name="duration">Seconds.</param>
    /// <param name="shadowCurve">How high they lie, over the whole time.</param>
    /// <param name="scaleCurve">Their size, likewise.</param>
    public void UpdateShadowOfBoxParticle(float duration, Curve shadowCurve, Curve scaleCurve)
    {
        Tweens.KillAll(this);
        Tween.Number(0, 1, duration, Show, this);

        void Show(float part)
        {
            foreach (var shadow in shadows)
            {
                shadow.Transform.LocalPosition = new Vector3(0, shadowCurve.At(part), 0);
                shadow.Transform.LocalScale = new Vector3(scaleCurve.At(part));
            }
        }
    }
}
