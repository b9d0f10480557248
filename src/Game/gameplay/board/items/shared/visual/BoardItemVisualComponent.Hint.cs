using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>"Take me": the car jumps and flashes on a bright patch of ground.</summary>
public sealed partial class BoardItemVisualComponent
{
    private Sequence? _hintSeq;

    public SpriteRenderer? Hint { get; init; }

    public void OnHintStarted(int hintCount, float duration)
    {
        if (VisualRootTransform is not { } root || Material is null)
            return;
        OnHintStopped();
        Hint?.Alpha = 1;
        _hintSeq = Sequence.On(_boardItem.BoardItemView!.Object)
            .Append(Tween.Number(1, config.HintValueTarget, duration, SetValue).With(config.HintFadeCurve).Loop(hintCount))
            .Join(GetHintJump(root, duration).Loop(hintCount));
    }

    public void OnHintStopped()
    {
        if (_hintSeq is null)
            return;
        _hintSeq.Kill();
        _hintSeq = null;
        Hint?.Alpha = 0;
        SetValue(1);
        VisualRootTransform!.LocalScale = Vector3.One;
        VisualRootTransform.LocalPosition = Vector3.Zero;
    }

    private Sequence GetHintJump(Transform root, float duration)
    {
        var sequence = Sequence.Free()
            .Insert(0, root.Object.ScaleTo(config.HintJumpStartScale, config.HintJumpStartScaleDuration).With(config.HintJumpStartScaleCurve))
            .Insert(config.HintJumpMoveTime, root.Object.MoveLocalZTo(-config.HintJumpDistance, config.HintJumpDuration).With(config.HintJumpCurve));
        float rest = duration - config.HintJumpMoveTime - config.HintJumpDuration;
        return rest > 0 ? sequence.AppendInterval(rest) : sequence;
    }
}
