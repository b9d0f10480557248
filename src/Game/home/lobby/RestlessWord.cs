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

    protected override void OnCreated() => _rest = Transform.LocalPosition;

    protected override void OnEnabled() => Sequence.On(Object)
        .AppendInterval(4 + 2 * World.Current.Random.NextSingle())
        .Append(Object.JumpLocalTo(_rest, Height, HopSeconds))
        .Append(Object.TurnTo(new Vector3(0, 0, Angle), RockSeconds))
        .Append(Object.TurnTo(new Vector3(0, 0, -Angle), RockSeconds))
        .Append(Object.TurnTo(Vector3.Zero, RockSeconds))
        .Loop(-1, LoopMode.Restart).Lasting();

    protected override void OnDisabled()
    {
        Tweens.KillAll(Object);
        (Transform.LocalPosition, Transform.LocalEulerAngles) = (_rest, Vector3.Zero);
    }
}
