using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>One thing of a result that comes into view. Callers add up the start delays, so that one follows the other.</summary>
public abstract class RevealAnimation : Component
{
    private Sequence? _tween;

    /// <summary>Seconds from the reveal before it to this one.</summary>
    public float StartDelay { get; init; } = 0.25f;

    public float InitialScale { get; init; } = 0.4f;

    public float Duration { get; init; } = 0.3f;

    public float AnimationStartDelay() => StartDelay;

    public Sequence Reveal(float delay)
    {
        Dispose();
        Object.SetActive(false);
        _tween = Sequence.On(Object)
            .InsertCall(delay, () => Object.SetActive(true))
            .Insert(delay, Object.ScaleTo(1, Duration).From(new Vector3(InitialScale)).With(Ease.OutBack));
        Continue(_tween);
        return _tween;
    }

    public void Dispose() => _tween?.Kill();

    protected virtual void Continue(Sequence reveal)
    {
    }
}

public sealed class BasicRevealAnimation : RevealAnimation;

/// <summary>An amount that counts up to what was won, and bursts into sparks.</summary>
public sealed class CoinTextRevealAnimation : RevealAnimation
{
    private int _targetAmount;

    public required Label Text { get; init; }

    public ParticleEmitter? Particles { get; init; }

    public float CountDuration { get; init; } = 0.6f;

    public void SetTargetAmount(int amount) => _targetAmount = amount;

    protected override void Continue(Sequence reveal)
    {
        UpdateText(0);
        reveal.Append(Tween.Number(0, _targetAmount, CountDuration, UpdateText, Object))
            .Append(Object.PunchScale(new Vector3(0.12f), 0.25f))
            .InsertCall(reveal.Length - 0.25f, () => Particles?.Play());
    }

    private void UpdateText(float value) => Text.Text = Kit.Number((int)MathF.Round(value));
}
