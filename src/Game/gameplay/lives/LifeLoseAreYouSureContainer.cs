using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Lives;

/// <summary>A lost level costs its life, if it was not free.</summary>
public sealed class LifeLoseAreYouSureContainer : AreYouSureContainer
{
    private readonly bool _hasCostLife = ContextsContainer.Get<ILevelManager>().HasCostLife;

    public override string Title => _hasCostLife ? "Life lost?" : "Start over?";

    public override bool ShouldShow() => true;

    public override Flow Build(Mood mood)
    {
        if (!_hasCostLife)
            return Column(Stage(PictureHeight, mood, HeroCar("red", 4, isAsleep: true)), Text("The level will begin anew."));
        var heart = Icon("icons/heart-broken", 3.2f).With(Tag("-1"), 1.2f, 1.2f);
        heart.Object.Add(new HeartBeatAnimationView());
        return Column(Stage(PictureHeight, mood, heart, Icon("icons/cat-on-broom", 1.9f)), Text("You will lose a life."));
    }
}

public sealed class HeartBeatAnimationConfig
{
    public float HeartBeatDuration { get; init; } = 0.36f;

    public float HeartIdleDuration { get; init; } = 0.9f;

    public float MinScale { get; init; } = 1;

    public float MaxScale { get; init; } = 1.07f;

    /// <summary>Two beats, and back to the smallest.</summary>
    public Curve HeartBeatCurve { get; init; } = Curve.Smooth((0, 0), (0.25f, 1), (0.5f, 0.25f), (0.7f, 0.8f), (1, 0));
}

public sealed class HeartBeatAnimationView : Component
{
    private Sequence? _sequence;

    public HeartBeatAnimationConfig Config { get; init; } = new();

    public void Play()
    {
        _sequence?.Kill();
        Object.Scaled(Config.MinScale);
        _sequence = Sequence.On(Object)
            .AppendInterval(Config.HeartIdleDuration / 2)
            .Append(Object.ScaleTo(Config.MaxScale, Config.HeartBeatDuration).With(Config.HeartBeatCurve))
            .AppendInterval(Config.HeartIdleDuration / 2)
            .Loop(-1);
    }

    protected override void OnEnabled() => Play();

    protected override void OnDisabled() => _sequence?.Kill();
}
