using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;
using System.Globalization;
using System.Numerics;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>Seconds.</summary>
public sealed record KeyBlazeMultiplierBarAnimationConfig
{
    public static readonly KeyBlazeMultiplierBarAnimationConfig Default = new();

    public float ShowBarMoveDuration { get; init; } = 0.3f;

    public float DelayAfterBarSlideIn { get; init; } = 0.1f;

    public float DelayBeforeTagShake { get; init; } = 0.05f;

    public float TagShakeDuration { get; init; } = 0.4f;

    /// <summary>From the beginning of the marker's way.</summary>
    public float DelayBeforeBarHide { get; init; } = 1.1f;

    public float HideBarMoveDuration { get; init; } = 0.3f;

    /// <summary>So long it stays when the player asks for it.</summary>
    public float LookDuration { get; init; } = 2;
}

/// <summary>What the next win counts, on a tag. From behind it a rail with all five multipliers slides out.</summary>
public sealed class KeyBlazeMultiplierBarView : UIElement
{
    private const float TagWidth = 1.14f, RailX = 3.56f, RailWidth = 8.5f, RailScale = 0.65f, RailRoom = RailWidth * RailScale;
    private const float RingY = 0.46f; // the tag hangs on it

    private static readonly KeyBlazeMultiplierBarAnimationConfig Config = KeyBlazeMultiplierBarAnimationConfig.Default;

    private static readonly ParticleEffect Flames = new()
    {
        Sprites = [Art.Get("events/keys/flame")],
        Rate = 16,
        Life = (0.45f, 0.55f),
        Size = (0.75f, 1),
        Area = new Vector2(0.46f, 0.08f),
        Speed = (0.9f, 1.4f),
        Direction = (-12, 12),
        Growth = age => 1 - age * age,
        StaysBehind = false,
    };

    private readonly Label _tagMultiplierText = Kit.Text("", new TextLook(0.56f, TextLook.Outlined(0xFFF9E6, 0x6C0E3A)));
    private readonly GameObject _tag;
    private readonly ParticleEmitter _tagLastMultiplierParticle = new() { Effect = Flames, Layer = Layers.Flat };
    private readonly KeyBlazeAreYouSureAnimationView _rail = KeyBlazeAreYouSureAnimationView.Create(RailWidth);
    private readonly GameObject _sliderPivot;
    private readonly GameObject _window;
    private Sequence? _motion;

    public KeyBlazeMultiplierBarView()
    {
        _tag = new GameObject("Tag").At(0, RingY)
            .Add(Kit.Picture("events/keys/tag", TagWidth).With(_tagMultiplierText, 0, -0.04f).Object.At(0, -RingY));
        _sliderPivot = new GameObject("Slider").At(RailX - RailRoom, 0.02f).Add(_rail.Object.Scaled(RailScale));
        _window = new GameObject("Rail").With(new MaskGroup())
            .Add(new GameObject("Opening").At(RailX, 0).With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = new Vector2(RailRoom + 0.6f, 1.4f) }),
                _sliderPivot);
        _window.SetActive(false);
        new GameObject("Multiplier").Add(
            _window, new GameObject("Fire").At(0, 0.1f).With(_tagLastMultiplierParticle),
            Kit.PictureButton(new GameObject("Tag place").Add(_tag).Add(new BasicUIElement(new Vector2(TagWidth, 1))), Look).Object).Add(this);
    }

    public override Vector2 Size => new(TagWidth, 1);

    public Vector3 TagPlace => _tag.Transform.Position;

    /// <summary>While the rail lies over what is beside the tag.</summary>
    public event Action<bool>? OnRailShown;

    public void SetViewModel(KeyBlazeProgressViewModel multiplier, IReadOnlyList<int> multipliers)
    {
        _rail.SetMultipliers(multipliers);
        _rail.SetPivotToIndex(multiplier.StreakMultiplierIndex);
        ShowTag(multiplier);
        HideRail();
    }

    /// <summary>The rail comes, the marker moves on, the tag shakes with the new number, and the rail leaves.</summary>
    public Sequence PlayMultiplierChange(KeyBlazeProgressViewModel multiplier)
    {
        float moves = Config.ShowBarMoveDuration + Config.DelayAfterBarSlideIn;
        var way = _rail.MovePivot(multiplier.StreakMultiplierIndex);
        float arrives = moves + KeyBlazeAreYouSureAnimationConfig.Default.MovePivotDuration + Config.DelayBeforeTagShake;
        return Open(moves + Config.DelayBeforeBarHide)
            .Insert(moves, way)
            .InsertCall(arrives, () =>
            {
                Play(SoundType.KeyBlazeTagIncrease);
                SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.RewardSitToPosition);
                ShowTag(multiplier);
                Object.Add(Kit.Scatter(TagWidth));
            })
            .Insert(arrives, _tag.PunchRotation(new Vector3(0, 0, 12), Config.TagShakeDuration, vibrato: 5))
            .Insert(arrives, _tag.PunchScale(new Vector3(0.25f, 0.25f, 0), Config.TagShakeDuration));
    }

    public void DisposeAnimations()
    {
        _motion?.Kill();
        HideRail();
    }

    private static void Play(SoundType sound) => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(sound);

    /// <summary>The player wants to know.</summary>
    private void Look()
    {
        if (_motion is not { IsAlive: true })
            Open(Config.ShowBarMoveDuration + Config.LookDuration);
    }

    private Sequence Open(float leaves)
    {
        _motion?.Kill();
        HideRail();
        return _motion = Sequence.On(Object)
            .InsertCall(0, () =>
            {
                ToggleRail(true);
                Play(SoundType.KeyBlazeMultipliersAppear);
            })
            .Insert(0, _sliderPivot.MoveLocalXTo(RailX, Config.ShowBarMoveDuration).With(Ease.OutBack))
            .InsertCall(leaves, () => Play(SoundType.KeyBlazeMultiplierBarOut))
            .Insert(leaves, _sliderPivot.MoveLocalXTo(RailX - RailRoom, Config.HideBarMoveDuration).With(Ease.InQuad))
            .OnComplete(HideRail);
    }

    private void HideRail()
    {
        _sliderPivot.At(RailX - RailRoom, 0.02f);
        _tag.Scaled(1).Transform.LocalEulerAngles = default;
        ToggleRail(false);
    }

    private void ToggleRail(bool isShown)
    {
        _window.SetActive(isShown);
        OnRailShown?.Invoke(isShown);
    }

    private void ShowTag(KeyBlazeProgressViewModel multiplier)
    {
        _tagMultiplierText.Text = string.Create(CultureInfo.InvariantCulture, $"x{multiplier.StreakMultiplierValue}");
        if (multiplier.StreakMultiplierIndex == KeyBlazeService.MultiplierCount - 1)
            _tagLastMultiplierParticle.Play();
        else
            _tagLastMultiplierParticle.Stop();
    }
}
