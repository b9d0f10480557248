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
