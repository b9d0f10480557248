using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Turns without end: loading wheels, sun rays.</summary>
public sealed class Spin : Component
{
    public float SecondsPerTurn { get; init; } = 24;

    protected override void OnEnabled() => Object.TurnBy(-360, SecondsPerTurn).Loop(-1, LoopMode.Add).Lasting();

    protected override void OnDisabled() => Tweens.KillAll(Object);
}

/// <summary>Turns a little now and then, and back: for what stands for long, and is so large that each picture of it costs.</summary>
public sealed class Sway : Component
{
    private const float Angle = 14, Seconds = 2.4f, Rest = 8;

    protected override void OnEnabled() => Sequence.On(Object)
        .Append(Object.TurnBy(-Angle, Seconds).With(Ease.InOutSine)).AppendInterval(Rest)
        .Append(Object.TurnBy(Angle, Seconds).With(Ease.InOutSine)).AppendInterval(Rest)
        .Loop(-1, LoopMode.Restart).Lasting();

    protected override void OnDisabled() => Tweens.KillAll(Object);
}
