using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;
using System.Numerics;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>Seconds and units.</summary>
public sealed record KeyBlazeKeyAnimationConfig
{
    public static readonly KeyBlazeKeyAnimationConfig Default = new();

    public float KeyScaleDuration { get; init; } = 0.35f;

    public float BackgroundFadeTarget { get; init; } = 0.7f;

    public float BackgroundFadeDuration { get; init; } = 0.25f;

    /// <summary>Between the key, or a hit, and the next number.</summary>
    public float TagScaleTime { get; init; } = 0.2f;

    public float TagSampleScaleDuration { get; init; } = 0.2f;

    /// <summary>The number is there to be read before it jumps.</summary>
    public float TagRestDuration { get; init; } = 0.15f;

    public float TagJumpDuration { get; init; } = 0.35f;

    public float TagJumpPower { get; init; } = 1.5f;

    public float TagHitToKeyScaleDuration { get; init; } = 0.35f;

    public Vector3 TagHitToKeyScale { get; init; } = new(0.25f, -0.2f, 0);

    /// <summary>Without a row of wins the difficulty's hit is followed by another one, so late.</summary>
    public float DelayAfterFirstTagJump { get; init; } = 0.25f;

    /// <summary>The sum is there to be read before the key leaves.</summary>
    public float KeyMoveDelayAfterMultiplierHit { get; init; } = 0.55f;

    public float KeyMoveToBarDuration { get; init; } = 0.55f;
}

/// <summary>
/// How the keys of a win come about: a key with +1 swells up, is hit by what the level counts and by the streak, and dives into the bar
/// with what they made of it.
/// </summary>
public sealed class KeyBlazeKeyAnimationView : Component
{
    /// <summary>Over all of home, and below pop-ups.</summary>
    public const int Layer = (Layers.Bars + Layers.PopUp) / 2;

    private const float KeySize = 3.8f, KeyY = 0.7f, CountY = -2.45f;

    private static readonly KeyBlazeKeyAnimationConfig Config = KeyBlazeKeyAnimationConfig.Default;
    private static readonly Color Dusk = Color.Hex(0x35236E);
    private static readonly TextStyle WhiteFont = TextLook.Outlined(0xFFFFFF, 0x43316F), GreenFont = TextLook.Outlined(0xC6F99A, 0x0B5547);
    private static readonly TextLook TagLook = new(1.05f, TextLook.Outlined(0xFFF9E6, 0x6C0E3A));
    private static readonly Vector3 PlatePlace = new(-3, -3.4f, 0), TagPlace = new(3, -0.6f, 0);

    private readonly GameObject _stage = new("Stage");
    private Image _background = null!;
    private GameObject _rays = null!, _key = null!, _count = null!;
    private Label _currentKeyCountText = null!;

    /// <param name="difficulty">What the level counted.</param>
    /// <param name="streak">What the streak multiplied it by.</param>
    /// <param name="tag">Where the streak's number hangs; it comes from there.</param>
    /// <param name="bar">Into this the key dives.</param>
    public Sequence PlayKeyMultiplyAnimation(int difficulty, int streak, Vector3 tag, Vector3 bar)
    {
        DisposeAnimations();
        Build();
        var motion = Sequence.On(_stage)
            .InsertCall(0, () => Play(SoundType.KeyBlazeKeyComeOut))
            .Insert(0, _background.SpriteRenderer.FadeTo(Config.BackgroundFadeTarget, Config.BackgroundFadeDuration))
            .Insert(0, _rays.ScaleTo(1, Config.KeyScaleDuration).With(Ease.OutQuad))
            .Insert(0, _key.ScaleTo(1, Config.KeyScaleDuration).With(Ease.OutBack))
            .Insert(Config.KeyScaleDuration / 2, _count.ScaleTo(1, Config.KeyScaleDuration).With(Ease.OutBack))
            .InsertCall(Config.KeyScaleDuration, () =>
            {
                Feel(VibrationType.ButtonClick);
                _stage.Add(Kit.Scatter(KeySize).At(0, KeyY));
            });
        float at = Config.KeyScaleDuration * 1.5f;
        if (difficulty > 1)
            at = Hit(motion, at, Plate(difficulty), PlatePlace, PlatePlace, difficulty);
        if (streak > 1)
            at = Hit(motion, at, Tag(streak), tag, TagPlace, difficulty * streak);
        else if (difficulty > 1)
        {
            float again = at + Config.DelayAfterFirstTagJump;
            Squash(motion.InsertCall(again, () => Count(difficulty)), again);
        }

        return DiveInto(bar, motion, at + (difficulty * streak > 1 ? Config.KeyMoveDelayAfterMultiplierHit : Config.TagScaleTime));
    }

    public void DisposeAnimations()
    {
        Tweens.KillAll(_stage);
        Clear();
    }

    protected override void OnCreated() => Object.Add(_stage.With(new SortingGroup { Layer = Layer, StandsAlone = true }));

    private static void Play(SoundType sound) => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(sound);

    private static void Feel(VibrationType vibration) => SignalBus.Get<PlayVibrationSignal>().Invoke(vibration);

    private static string Text(string sign, int number) => sign + Kit.Number(number);

    private static GameObject Plate(int factor) =>
        new GameObject("Difficulty").With(Kit.Sliced(factor < 4 ? "ui/plate-hard" : "ui/plate-super-hard", 2.9f, 1.6f)
        .With(Kit.Row(0.12f, Kit.Icon("icons/chili", 0.95f),
            Kit.Text(Text("x", factor), new TextLook(0.95f, TextLook.Outlined(0xFFF9E6, factor < 4 ? 0x6C0E3A : 0x3B156E)))), 0, 0.06f));

    private static GameObject Tag(int multiplier) => new GameObject("Streak").With(
        Kit.Picture("events/keys/tag", 2.1f).With(Kit.Text(Text("x", multiplier), TagLook), 0, -0.08f));

    private void Build()
    {
        _background = Kit.Filling(Kit.Sliced("ui/white", Kit.View.X, Kit.View.Y));
        (_background.SpriteRenderer.Color, _background.SpriteRenderer.Alpha) = (Dusk, 0);
        _rays = new GameObject("Rays").At(0, KeyY).Scaled(0).With(Kit.Rays(15));
        _key = new GameObject("Key").At(0, KeyY).Scaled(0).With(Kit.Icon("events/keys/key", KeySize));
        _currentKeyCountText = Kit.Text("+1", new TextLook(2.2f, WhiteFont));
        _count = new GameObject("Count").At(0, CountY).Scaled(0).With(_currentKeyCountText);
        _stage.Add(_background.Object, _rays, _key, _count);
        Object.GetAbove<OrthoUIRoot>()?.Refit();
    }

    /// <summary>A number pops up, jumps onto the count and makes it this much.</summary>
    private float Hit(Sequence motion, float at, GameObject number, Vector3 from, Vector3 place, int keys)
    {
        _stage.Add(number.Scaled(0));
        number.Transform.Position = from;
        at += Config.TagScaleTime;
        float jumps = at + Config.TagSampleScaleDuration + Config.TagRestDuration, hits = jumps + Config.TagJumpDuration;
        Squash(motion, hits)
            .Insert(at, number.ScaleTo(1, Config.TagSampleScaleDuration).With(Ease.OutBack))
            .Insert(at, number.MoveLocalTo(place, Config.TagSampleScaleDuration).With(Ease.OutQuad))
            .Insert(jumps, number.JumpLocalTo(_count.Transform.LocalPosition, Config.TagJumpPower, Config.TagJumpDuration).With(Ease.InSine))
            .Insert(jumps, number.ScaleTo(0.7f, Config.TagJumpDuration).With(Ease.InQuad))
            .InsertCall(hits, () =>
            {
                number.SetActive(false);
                Count(keys);
            });
        return hits;
    }

    private void Count(int keys)
    {
        (_currentKeyCountText.Text, _currentKeyCountText.Renderer.Style) = (Text("+", keys), GreenFont);
        Play(SoundType.KeyBlazeKeyCollision);
        Feel(VibrationType.RewardSitToPosition);
        _stage.Add(Kit.Scatter(2.4f).At(0, CountY));
    }

    private Sequence Squash(Sequence motion, float at) => motion
        .Insert(at, _key.PunchScale(Config.TagHitToKeyScale, Config.TagHitToKeyScaleDuration))
        .Insert(at, _count.PunchScale(Config.TagHitToKeyScale, Config.TagHitToKeyScaleDuration));

    private Sequence DiveInto(Vector3 bar, Sequence motion, float at)
    {
        float seconds = Config.KeyMoveToBarDuration;
        var start = _key.Transform.Position;
        return motion
            .Insert(at, _key.FollowPath([new Vector3(start.X + 2.4f, (start.Y + bar.Y) / 2 - 1, 0), bar], seconds).With(Ease.InQuad))
            .Insert(at, _key.ScaleTo(1.02f / KeySize, seconds).With(Ease.InQuad))
            .Insert(at, _count.ScaleTo(0, seconds / 2).With(Ease.InBack))
            .Insert(at, _rays.ScaleTo(0, seconds).With(Ease.InQuad))
            .Insert(at, _background.SpriteRenderer.FadeTo(0, seconds))
            .InsertCall(at + seconds, () =>
            {
                Feel(VibrationType.RewardSitToPosition);
                Clear();
            });
    }

    private void Clear()
    {
        foreach (var part in _stage.Children.ToArray())
            part.Destroy();
    }
}
