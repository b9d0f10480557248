using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Contexts.Home.Lobby;

/// <summary>The word on a button hops now and then, and rocks on its ends.</summary>
public sealed class RestlessWord : Component
{
    private const float Height = 0.3f, HopSeconds = 0.4f, RockSeconds = 0.2f, Angle = 7;

    private Vector3 _rest;

    /// <summary>Once, for a word that keeps time with something else.</summary>
    public static Sequence Hop(GameObject word) => Sequence.On(word)
        .Append(word.JumpLocalTo(word.Transform.LocalPosition, Height, HopSeconds))
        .Append(word.TurnTo(new Vector3(0, 0, Angle), RockSeconds))
        .Append(word.TurnTo(new Vector3(0, 0, -Angle), RockSeconds))
        .Append(word.TurnTo(Vector3.Zero, RockSeconds));

    protected override void OnCreated() => _rest = Transform.LocalPosition;

    protected override void OnEnabled() => Sequence.On(Object)
        .AppendInterval(4 + 2 * World.Current.Random.NextSingle())
        .Append(Hop(Object))
        .Loop(-1, LoopMode.Restart).Lasting();

    protected override void OnDisabled()
    {
        Tweens.KillAll(Object);
        (Transform.LocalPosition, Transform.LocalEulerAngles) = (_rest, Vector3.Zero);
    }
}
