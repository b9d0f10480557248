using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>Units, seconds and degrees.</summary>
public sealed class KeyUnlockAnimationConfig
{
    public static KeyUnlockAnimationConfig Default { get; } = new();

    public float LockBounceHeight { get; init; } = 0.3f;

    public float LockBounceDuration { get; init; } = 0.2f;

    public float LockOpenAngle { get; init; } = 34;

    public float LockFallDistance { get; init; } = 13;

    public float LockFallDuration { get; init; } = 0.5f;

    public float LockBounceSideDistance { get; init; } = 0.9f;

    public float LockParentRotationAngle { get; init; } = -70;
}

/// <summary>A padlock that hops, springs open and falls out of the picture.</summary>
public sealed class KeyUnlockAnimationView : Component
{
    private static KeyUnlockAnimationConfig Config => KeyUnlockAnimationConfig.Default;

    public required Image LockTop { get; init; }

    public static KeyUnlockAnimationView Create(float size)
    {
        var top = LockPart("shackle", size);
        return new GameObject("Padlock").Add(top, LockPart("body", size)).Add(new KeyUnlockAnimationView { LockTop = top });
    }

    public Sequence PlayLockFallAnimation()
    {
        var place = Transform.LocalPosition;
        float all = Config.LockBounceDuration + Config.LockFallDuration;
        return Sequence.On(Object)
            .InsertCall(0, () =>
            {
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorBoxBreak);
                SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ButtonClick);
                Object.Parent?.Add(Kit.Scatter(1).At(place.X, place.Y));
                Object.Add(new SortingGroup { Layer = Layers.Flat, Order = 1 }); // before all that it falls past
            })
            .Insert(0, Object.MoveLocalYTo(place.Y + Config.LockBounceHeight, Config.LockBounceDuration).With(Ease.OutQuad))
            .Insert(0, LockTop.Object.TurnTo(Config.LockOpenAngle, Config.LockBounceDuration).With(Ease.OutBack))
            .Insert(0, Object.MoveLocalXTo(place.X + Config.LockBounceSideDistance, all))
            .Insert(0, Object.TurnTo(Config.LockParentRotationAngle, all).With(Ease.InQuad))
            .Insert(Config.LockBounceDuration, Object.MoveLocalYTo(place.Y - Config.LockFallDistance, Config.LockFallDuration).With(Ease.InQuad))
            .AppendCall(() => Object.SetActive(false));
    }

    private static Image LockPart(string name, float size)
    {
        string part = "icons/padlock/" + name;
        return Kit.Picture(part, Art.Get(part).Size.X * size / Art.Get("icons/padlock").Size.X);
    }
}
