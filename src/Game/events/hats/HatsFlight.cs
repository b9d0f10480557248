/*
 * Plays the short scene in which won hats leave the road and land on their lobby button. Play
 * builds a temporary stage and one sequence, and the Add methods only insert their tweens into it
 * at set times, so that these overlap. Land and FlagCollected run as callbacks of that sequence,
 * but move the button's icon in sequences of their own, which do not end with the stage. Durations
 * and places come from one shared config.
 */
using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Units and seconds.</summary>
public sealed record StreakProgressHatAnimationConfig
{
    public static readonly StreakProgressHatAnimationConfig Default = new();

    /// <summary>
    /// Caps only the hats that fly, not the number shown: 12 won hats send 3 on their way under a
    /// "+12".
    /// </summary>
    public int MostHats { get; init; } = 3;

    public Vector3 Start { get; init; } = new(0.1f, -0.4f, 0);

    /// <summary>Where the way bends before it reaches the button.</summary>
    public Vector3[] Path { get; init; } = [new(0.5f, 2.4f, 0), new(-2.2f, 4.9f, 0)];

    public float CollectableInterval { get; init; } = 0.12f;

    public float CollectableFadeInDuration { get; init; } = 0.15f;

    public float CollectableIdleDuration { get; init; } = 0.1f;

    public Vector3 CollectablePrepareJumpScale { get; init; } = new(1.15f, 0.8f, 1);

    public float CollectablePrepareJumpDuration { get; init; } = 0.1f;

    public Vector3 CollectableJumpScale { get; init; } = new(0.9f, 1.12f, 1);

    public float CollectableJumpDuration { get; init; } = 0.08f;

    public float CollectableMoveDuration { get; init; } = 0.55f;

    public float LandingScale { get; init; } = 0.7f;

    public float LobbyIconScaleAmount { get; init; } = 1.16f;

    public float LobbyIconScaleUpDuration { get; init; } = 0.08f;

    public float LobbyIconScaleDownDuration { get; init; } = 0.14f;

    public Vector3 PlusCountStartPositionOffset { get; init; } = new(2, 0.5f, 0);

    public float PlusCountScaleDuration { get; init; } = 0.25f;

    public float PlusCountTextMoveTime { get; init; } = 0.35f;

    public float PlusCountTextMoveDuration { get; init; } = 0.6f;

    public float PlusCountTextOffset { get; init; } = 0.8f;
}

/// <summary>Hats that were won fly from the road to their button, along a dotted line.</summary>
public static class HatsFlight
{
    private const int Dots = 16;
    private const float HatSize = 1.6f;

    private static readonly StreakProgressHatAnimationConfig Config = StreakProgressHatAnimationConfig.Default;

    internal static readonly TextLook PlusLook = new(1.1f, TextLook.Outlined(0x9BEF7A, 0x0B5547));

    /// <summary>All of it ends with the tween, however that ends.</summary>
    public static Tween Play(int hats, LobbyButton button)
    {
        var stage = InterfacePlane.Add(new GameObject("Hats"));
        // The button lies outside the stage, so its icon's position is converted to the stage's
        // own coordinates. It is read once: a button that moves later is not followed.
        var end = stage.Transform.ToLocal(button.Icon.Transform.Position);
        var flight = Sequence.On(stage);
        AddLine(flight, stage, [.. Config.Path, end]);
        int flying = Math.Min(hats, Config.MostHats);
        // The last hat to leave is added first. Three hats start at 0.24, 0.12 and 0 s; with none
        // the loop is skipped, and only the line and the plus play.
        for (int i = flying - 1; i >= 0; i--)
            AddHat(flight, stage, i * Config.CollectableInterval, [.. Config.Path, end], button, isLast: i == flying - 1);
        AddPlus(flight, stage, hats);
        // With the default config the last dot is out at about 1.28 s and the stage goes then,
        // while after three hats the icon's hop runs on until about 2.04 s.
        return flight.OnComplete(stage.Destroy).OnKill(stage.Destroy);
    }

    private static void AddHat(Sequence flight, GameObject stage, float at, Vector3[] path, LobbyButton button, bool isLast)
    {
        var hat = Kit.Icon("events/hats/hat", HatSize);
        hat.SpriteRenderer.Alpha = 0;
        stage.Add(hat.Object.At(Config.Start.X, Config.Start.Y));
        flight.Insert(at, hat.SpriteRenderer.FadeTo(1, Config.CollectableFadeInDuration));
        // From here on "at" is the start of the next step. For a hat that begins at 0 the crouch
        // comes at 0.25 s, the stretch at 0.35, the flight at 0.43 and the landing at 0.98.
        at += Config.CollectableFadeInDuration + Config.CollectableIdleDuration;
        flight.Insert(at, hat.Object.ScaleTo(Config.CollectablePrepareJumpScale, Config.CollectablePrepareJumpDuration).With(Ease.OutQuad));
        at += Config.CollectablePrepareJumpDuration;
        flight.Insert(at, hat.Object.ScaleTo(Config.CollectableJumpScale, Config.CollectableJumpDuration));
        at += Config.CollectableJumpDuration;
        flight.Insert(at, hat.Object.FollowLocalPath(path, Config.CollectableMoveDuration).With(Ease.InQuad))
            .Insert(at, hat.Object.ScaleTo(Config.LandingScale, Config.CollectableMoveDuration).With(Ease.InQuad))
            .InsertCall(at + Config.CollectableMoveDuration, () => Land(hat, button));
        if (isLast)
            flight.InsertCall(at + Config.CollectableMoveDuration, () => FlagCollected(button.Icon.Object));
    }

    /// <summary>All hats are there: the one on the button is raised to them.</summary>
    private static void FlagCollected(GameObject icon)
    {
        const float Hops = 0.42f, Up = 0.16f, Waits = 0.12f, Tips = 24;
        // The place to return to is read before the hop. OnKill puts the icon back there without
        // any turn, so that a hop cut short does not leave it raised or tilted.
        var rest = icon.Transform.LocalPosition;
        // The first pause, 0.22 s, is as long as the bounce that Land gives the icon for the same
        // hat, so the hop follows the bounce.
        Sequence.On(icon)
            .AppendInterval(Config.LobbyIconScaleUpDuration + Config.LobbyIconScaleDownDuration)
            .Append(icon.MoveLocalYTo(rest.Y + Hops, Up).With(Ease.OutQuad))
            .Join(icon.TurnTo(Tips, Up).With(Ease.OutQuad))
            .AppendInterval(Waits)
            .Append(icon.MoveLocalYTo(rest.Y, Up).With(Ease.InQuad))
            .Join(icon.TurnTo(0, Up * 2).With(Ease.OutBack))
            .OnKill(() => icon.At(rest.X, rest.Y).Transform.LocalRotation = Quaternion.Identity);
    }

    private static void Land(UIElement hat, LobbyButton button)
    {
        hat.Object.SetActive(false);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.RewardSitToPosition);
        var icon = button.Icon.Object;
        icon.Add(Kit.Scatter(1));
        // The next hat lands after 0.12 s, within the 0.22 s bounce of the one before. Starting
        // again from 1 keeps the icon from growing with each hat.
        icon.Scaled(1);
        Sequence.On(icon).Append(icon.ScaleTo(Config.LobbyIconScaleAmount, Config.LobbyIconScaleUpDuration).With(Ease.OutQuad))
            .Append(icon.ScaleTo(1, Config.LobbyIconScaleDownDuration).With(Ease.InOutSine));
    }

    /// <summary>The dots appear in front of the hats and go out behind them.</summary>
    private static void AddLine(Sequence flight, GameObject stage, Vector3[] path)
    {
        const float Appears = 0.1f, Leaves = 0.9f, Grow = 0.15f;
        var way = new MotionPath(Config.Start, path);
        for (int i = 1; i < Dots; i++)
        {
            // The cast keeps the fraction, since whole numbers would divide to 0. With i from 1 to
            // 15 no dot lies on either end of the way.
            float part = (float)i / Dots;
            var dot = Kit.Picture("events/hats/dot");
            var place = way.At(part);
            stage.Add(dot.Object.At(place.X, place.Y).Scaled(0));
            flight.Insert(Appears + part * 0.3f, dot.Object.ScaleTo(1, Grow))
                .Insert(Leaves + part * 0.25f, dot.Object.ScaleTo(0, Grow));
        }
    }

    private static void AddPlus(Sequence flight, GameObject stage, int hats)
    {
        var plus = Kit.Text(string.Create(CultureInfo.InvariantCulture, $"+{hats}"), PlusLook);
        var start = Config.Start + Config.PlusCountStartPositionOffset;
        stage.Add(plus.Object.At(start.X, start.Y).Scaled(0));
        // The fade covers the second half of the rise, from 0.65 to 0.95 s.
        flight.Insert(0, plus.Object.ScaleTo(1, Config.PlusCountScaleDuration).With(Ease.OutBack))
            .Insert(Config.PlusCountTextMoveTime,
                plus.Object.MoveLocalYTo(start.Y + Config.PlusCountTextOffset, Config.PlusCountTextMoveDuration).With(Ease.OutQuad))
            .Insert(Config.PlusCountTextMoveTime + Config.PlusCountTextMoveDuration / 2, plus.Renderer.FadeTo(0, Config.PlusCountTextMoveDuration / 2));
    }
}
