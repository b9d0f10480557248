using Engine.Animation;
using Engine.Rendering;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The pieces of a box rise and fall; their shadows tell how high they are.</summary>
public sealed partial class QuestionMarkDisappearAnimation
{
    private static readonly Curve ShadowOffsetCurve = Curve.Smooth((0, 0), (0.4f, -0.35f), (1, 0));
    private static readonly Curve ShadowScaleCurve = Curve.Smooth((0, 1), (0.4f, 0.7f), (1, 1));

    public static void UpdateParticleShadow(ParticleEmitter questionMarkParticle) => questionMarkParticle.Object.GetBelow<BoxParticleView>()
        ?.UpdateShadowOfBoxParticle(questionMarkParticle.Effect!.Life.To, ShadowOffsetCurve, ShadowScaleCurve);
}
