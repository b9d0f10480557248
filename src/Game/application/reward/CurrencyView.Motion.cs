using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>Motions for sequences of others.</summary>
public sealed partial class CurrencyView
{
    private static BulkCurrencyAnimationConfig Bulk => BulkCurrencyAnimationConfig.Default;

    /// <summary>It leaves its screen, which may end without it.</summary>
    public void LiftTo(GameObject screen)
    {
        Object.SetParent(screen);
        Object.Add(new SortingGroup { Layer = Layers.Above, StandsAlone = true });
    }

    /// <summary>It flies to a counter and becomes small on its way; its amount shrinks away.</summary>
    /// <param name="land">What is cut short lands at once, and gets false.</param>
    public Sequence RewardMoveSequenced(Vector3 target, Action<bool> land)
    {
        var way = Sequence.On(this)
            .Insert(0, Object.MoveTo(target, Bulk.RewardMoveToTargetConstantDuration).With(Bulk.RewardMoveToTargetCurve))
            .Insert(0, Object.ScaleTo(Bulk.RewardScaleDownTarget, Bulk.RewardScaleDownDuration).With(Bulk.RewardScaleDownCurve));
        if (Banner is not null)
            way.Insert(0, BannerScaleOut());
        return way.Landing(this, land);
    }

    public Tween ScaleIn() => Object.ScaleTo(Bulk.RevealEndScale, Bulk.RevealScaleDuration).From(Vector3.Zero).With(Bulk.RevealScaleCurve);

    /// <summary>Out of something, to a place below the same parent.</summary>
    public Sequence ScaleInWithMove(Vector3 from, Vector3 to) => Sequence.On(this)
        .Insert(0, ScaleIn())
        .Insert(0, Object.MoveLocalTo(to, Bulk.BulkChestRewardMoveDuration).From(from).With(Bulk.BulkChestRewardMoveCurve));

    public Tween ScaleOut() => Sequence.On(this).Append(Object.ScaleTo(0, Bulk.ScaleOutDuration).With(Bulk.ScaleOutCurve)).Landing(this, static _ => { });

    /// <summary>It grows where it stands, throws sparks, rises a little and fades; then it is gone.</summary>
    public Sequence RevealSequence(CurrencyRevealAnimationConfig config)
    {
        var place = Transform.LocalPosition;
        Object.Scaled(0);
        var reveal = Sequence.On(this)
            .Insert(0, Object.ScaleTo(config.EndScale, config.ScaleDuration).With(config.ScaleCurve))
            .InsertCall(config.ParticleTime, PlayRevealParticle)
            .Insert(config.MoveUpTime, Object.MoveLocalTo(place + Vector3.UnitY * config.MoveUpMultiplier, config.MoveUpDuration).With(config.MoveUpCurve))
            .Insert(config.FadeTime, FadeTextAndImage(config.FadeDuration, 0));
        return reveal.Landing(this, static _ => { });
    }

    public Sequence FadeTextAndImage(float duration, float alpha)
    {
        var fade = Sequence.On(this);
        foreach (var part in Object.GetAllBelow<Renderer>())
            fade.Insert(0, part.FadeTo(alpha, duration));
        return fade;
    }

    private Tween BannerScaleOut() => Banner!.ScaleTo(0, Bulk.BannerScaleOutDuration).With(Bulk.BannerScaleOutCurve);
}
