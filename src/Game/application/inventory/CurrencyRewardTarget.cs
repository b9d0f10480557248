using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Inventory;

/// <summary>Marks a counter as the place where flying rewards of one currency land, and jolts when one does.</summary>
public sealed class CurrencyRewardTarget : Component
{
    private const float PunchSeconds = 0.09f;

    private Tween? _scaleTween;

    public required CurrencyType CurrencyType { get; init; }

    /// <summary>Rewards fly to its middle.</summary>
    public required GameObject CurrencyImage { get; init; }

    public required ParticleEmitter OnCurrencyArrivedParticleSystem { get; init; }

    public float ScaleAmount { get; init; } = 0.93f;

    /// <summary>Ends where it began, so that the counter keeps its size.</summary>
    public Curve ScaleAnimationCurve { get; init; } = Curve.Smooth((0, 0), (0.5f, 1), (1, 0));

    /// <summary>The counter to be refreshed.</summary>
    public CurrencyDisplayerController? CurrencyDisplayerController { get; init; }

    public void OnCurrencyArrived()
    {
        OnCurrencyArrivedParticleSystem.Play();
        if (_scaleTween is { IsAlive: true })
            return;
        _scaleTween = Object.ScaleTo(ScaleAmount, PunchSeconds).From(1).With(ScaleAnimationCurve);
        CurrencyDisplayerController?.UpdateView();
    }

    /// <summary>The play screen stays loaded behind home: only what can be seen is a target.</summary>
    protected override void OnEnabled() => SignalBus.Get<CurrencyRewardTargetActiveSignal>().Invoke(CurrencyType, this);

    protected override void OnDisabled() => SignalBus.Get<CurrencyRewardTargetDeactiveSignal>().Invoke(CurrencyType, this);
}
