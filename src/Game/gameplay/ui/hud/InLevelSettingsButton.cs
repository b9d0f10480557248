using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>
/// The cog: unfolds the switches for sound and music and the way out of the level. It folds them again, and so do a tap beside them and
/// the Escape key.
/// </summary>
public sealed class InLevelSettingsButton : Component
{
    private const float FirstItemY = -1.3f;
    private const float ItemDistance = 1.2f;
    private const float VeilAlpha = 0.45f;

    private const int BesideOrder = 1; // above the pause and the boosters

    private Vector3[] _initialObjectPositions = [];
    private GameObject _backgroundCollider = null!;
    private Sequence? _sequence;
    private float _turn;
    private bool _isOpen;

    public required GameObject ButtonImage { get; init; }

    public required GameObject[] PanelObjects { get; init; }

    /// <summary>Darkens the board while the level runs on.</summary>
    public required Image Background { get; init; }

    public InLevelSettingsAnimationConfig Config { get; init; } = new();

    /// <param name="place">Where the cog stands.</param>
    /// <param name="veil">The order of what lies behind the open panel.</param>
    /// <param name="panel">The order of the cog and its panel.</param>
    public static GameObject Create(Vector2 place, int veil, int panel)
    {
        var cog = RoundButton.Icon("icons/nav-settings/plain");
        var background = Filling(Sliced("ui/white", View.X, View.Y));
        background.SpriteRenderer.Color = Color.Hex(0x1E0F52);
        background.SpriteRenderer.Order = veil;
        background.SpriteRenderer.Alpha = 0;
        background.Object.SetActive(false);

        var (sound, vibration) = (ContextsContainer.Get<SoundService>(), ContextsContainer.Get<VibrationService>());
        var settings = new InLevelSettingsButton
        {
            ButtonImage = cog,
            Background = background,
            PanelObjects =
            [
                PreferenceToggle.Create("icons/sound", sound.GetSoundEffectPreference, SignalBus.Get<SoundEffectPreferenceChangedSignal>().Invoke),
                PreferenceToggle.Create("icons/music", sound.GetMusicPreference, SignalBus.Get<MusicPreferenceChangedSignal>().Invoke),
                .. vibration.IsVibrationSupported()
                    ? [PreferenceToggle.Create("icons/vibration", vibration.GetVibrationPreference, SignalBus.Get<VibrationPreferenceChangedSignal>().Invoke)]
                    : Array.Empty<GameObject>(),
                InLevelQuitButton.Create(),
                .. DebugButtons.Create(),
            ],
        };
        var button = PictureButton(RoundButton.Plate(cog), settings.OpenOrCloseSettings);
        var items = new GameObject("Settings").At(place.X, place.Y).With(new SortingGroup { Layer = Layers.Bars, Order = panel });
        // Each comes out from behind the one above it, the first from behind the cog. What is hidden so can't be touched either.
        for (int i = settings.PanelObjects.Length - 1; i >= 0; i--)
        {
            var item = settings.PanelObjects[i].At(0, FirstItemY - i * ItemDistance);
            item.GetBelow<UITouchableElement>()!.RaycastOrder = BesideOrder + settings.PanelObjects.Length - i;
            items.Add(item);
        }

        button.RaycastOrder = BesideOrder + settings.PanelObjects.Length + 1;
        items.Add(button);
        return new GameObject("Cog").Add(background, items).With(settings);
    }

    public void OpenOrCloseSettings()
    {
        _sequence?.Kill();
        if (_isOpen)
            Close();
        else
            Open();
        _isOpen = !_isOpen;
    }

    protected override void OnCreated()
    {
        _initialObjectPositions = Array.ConvertAll(PanelObjects, item => item.Transform.LocalPosition);
        foreach (var item in PanelObjects)
            item.SetActive(false);
        var beside = Anywhere(OpenOrCloseSettings);
        (beside.IsForEscape, beside.RaycastOrder) = (true, BesideOrder);
        Object.Add(_backgroundCollider = beside.Object);
        _backgroundCollider.SetActive(false);
        SignalBus.Get<ForceCloseInLevelSettingsSignal>().Subscribe(CloseOnLevelWin);
        SignalBus.Get<OnLevelStartedSignal>().Subscribe(CloseOnLevelWin);
    }

    private void CloseOnLevelWin()
    {
        if (_isOpen)
            OpenOrCloseSettings();
    }

    private void Open()
    {
        _backgroundCollider.SetActive(true);
        Background.Object.SetActive(true);
        _sequence = Begin(Config.SpinRotation)
            .Insert(0, Background.SpriteRenderer.FadeTo(VeilAlpha, Config.SettingsButtonSpinDuration));
        for (int i = 0; i < PanelObjects.Length; i++)
        {
            var item = PanelObjects[i];
            float at = i * Config.DelayBetweenButtons;
            item.SetActive(false);
            item.Transform.LocalPosition = _initialObjectPositions[i] + Config.SettingsButtonHiddenPositionOffset;
            item.Transform.LocalScale = Vector3.One;
            _sequence.InsertCall(at, () => item.SetActive(true))
                .Insert(at, item.MoveLocalTo(_initialObjectPositions[i], Config.AnimationDuration).With(Config.AnimationCurve));
        }
    }

    private void Close()
    {
        _backgroundCollider.SetActive(false);
        float fade = Config.SettingsButtonSpinDuration / 2;
        _sequence = Begin(0)
            .Insert(0, Background.SpriteRenderer.FadeTo(0, fade))
            .InsertCall(fade, () => Background.Object.SetActive(false));
        for (int i = PanelObjects.Length - 1; i >= 0; i--)
        {
            var item = PanelObjects[i];
            float at = (PanelObjects.Length - 1 - i) * Config.DelayBetweenButtons;
            var away = _initialObjectPositions[i] + Config.SettingsButtonHiddenPositionOffset;
            // What hides it leaves before it, so it shrinks on its way.
            _sequence.Insert(at, item.MoveLocalTo(away, Config.AnimationDuration).With(Config.AnimationCurve))
                .Insert(at, item.ScaleTo(0, Config.AnimationDuration))
                .InsertCall(at + Config.AnimationDuration, () => item.SetActive(false));
        }
    }

    /// <summary>Turns the cog, wherever it stands. A level that ends meanwhile must not leave the panel half folded.</summary>
    private Sequence Begin(float turn) => Sequence.On(Object).Lasting()
        .Insert(0, Tween.Number(_turn, turn, Config.SettingsButtonSpinDuration, Turn, ButtonImage).With(Config.SettingsButtonSpinAnimationCurve));

    private void Turn(float degrees)
    {
        _turn = degrees;
        ButtonImage.Transform.LocalEulerAngles = new Vector3(0, 0, degrees);
    }
}
