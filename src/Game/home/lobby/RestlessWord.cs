using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Lobby;

/// <summary>Now and then the word on a button jumps, tilting on its way, and swings about its right end and then about its left.</summary>
public sealed class RestlessWord : Component
{
    private const float Height = 0.3f, JumpSeconds = 0.4f, Tilt = 9, SwingSeconds = 0.3f, Angle = 11;

    private static readonly Curve Swing = Curve.Smooth((0, 0), (0.45f, 1), (0.85f, -0.15f), (1, 0));

    private Vector3 _rest;

    /// <summary>Once, for a word that keeps time with something else.</summary>
    public static Sequence Hop(UIElement word)
    {
        var rest = word.Transform.LocalPosition;
        float end = word.Size.X * word.Transform.LocalScale.X / 2;
        return Sequence.On(word.Object)
            .Append(Move(JumpSeconds, share => Place(4 * share * (1 - share) * Height, MathF.Sin(share * MathF.Tau) * Tilt, 0)))
            .Append(Move(SwingSeconds, share => Place(0, -Swing.At(share) * Angle, end)))
            .Append(Move(SwingSeconds, share => Place(0, Swing.At(share) * Angle, -end)));

        Tween Move(float seconds, Action<float> place) => Tween.Number(0, 1, seconds, place, word.Object);

        void Place(float height, float angle, float pivot)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            word.Transform.LocalPosition = rest + new Vector3(pivot - pivot * cos, height - pivot * sin, 0);
            word.Transform.LocalEulerAngles = new Vector3(0, 0, angle);
        }
    }

    protected override void OnCreated() => _rest = Transform.LocalPosition;

    protected override void OnEnabled() => Sequence.On(Object)
        .AppendInterval(4 + 2 * World.Current.Random.NextSingle())
        .Append(Hop(Object.Get<UIElement>()!))
        .Loop(-1, LoopMode.Restart).Lasting();

    protected override void OnDisabled()
    {
        Tweens.KillAll(Object);
        (Transform.LocalPosition, Transform.LocalEulerAngles) = (_rest, Vector3.Zero);
    }
}
