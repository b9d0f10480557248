using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>The window's rim turns red once a second while the last ten seconds run.</summary>
public sealed class RedAlert : Component
{
    private static readonly Curve FadeIn = Curve.Smooth((0, 0), (1, 1));
    private static readonly Curve FadeOut = Curve.Smooth((0, 0), (0.4f, 0.75f), (1, 1));

    private Sequence? _redAlertSequence;

    public required SpriteRenderer Rim { get; init; }

    public static GameObject Create()
    {
        var rim = Kit.Filling(Kit.Picture("scene/alert", Kit.View.X));
        rim.SpriteRenderer.Alpha = 0;
        return rim.Object.With(new RedAlert { Rim = rim.SpriteRenderer });
    }

    protected override void OnCreated() => SignalBus.Get<UpdateInLevelDurationSignal>().Subscribe(OnSecond);

    private void OnSecond(int remaining)
    {
        _redAlertSequence?.Kill();
        if (LevelTimerView.IsAlert(remaining))
            _redAlertSequence = Sequence.On(Object)
                .AppendInterval(0.13f)
                .Append(Rim.FadeTo(1, 0.43f).With(FadeIn))
                .AppendInterval(0.02f)
                .Append(Rim.FadeTo(0, 0.37f).With(FadeOut))
                .OnKill(Clear); // a level that ends in the middle of a pulse must not stay red
    }

    private void Clear() => Rim.Alpha = 0;
}
