using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

public sealed class JourneyUnlockPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public JourneyUnlockPopupArguments(PosterViewModel viewModel, GameObject poster) =>
        (Name, ViewModel, Poster) = (nameof(JourneyUnlockPopup), viewModel, poster);

    public PosterViewModel ViewModel { get; }

    /// <summary>All of it, with what moves there: in the end it is the home screen.</summary>
    public GameObject Poster { get; }
}

/// <summary>"Episode Unlocked!": a card with the new poster, which then grows until it is the home screen.</summary>
public sealed class JourneyUnlockPopup(JourneyService journey) : PopUp<JourneyUnlockPopupArguments>, IScalable
{
    private const float TitleY = 7, TitleScale = 0.93f, CardY = 0.7f, ButtonY = -6.6f;
    private const float CardScale = 1.1f, LeastLeavingScale = 4.8f;

    // Places on the drawn card.
    private const float PictureY = 0.81f, NameY = -3.12f, LevelY = -3.72f;

    private static readonly Vector2 PictureSize = new(5.12f, 6.9f);
    private static readonly Color Dusk = Color.Hex(0x2A1A5C);

    private readonly JourneyUnlockAnimationConfig _animationConfig = new();
    private readonly GameObject _cardRoot = new("Card");
    private readonly GameObject _opening = new("Opening");
    private readonly GameObject _rim = new("Rim");
    private readonly GameObject _posterParent = new("Poster");
    private readonly GameObject _window = new("Window");
    private Image _background = null!;
    private Image _sun = null!;
    private TextSequenceAnimator _perfectText = null!;
    private Button _continueButton = null!;
    private HomeOrthoUIRoot? _homeUIRoot;
    private bool _isContinueClicked;

    public bool IsScalable => !_isContinueClicked;

    /// <summary>A high window shows more sky above the picture, whose middle then lies lower.</summary>
    public void Scale(Vector3 scaleRatio) => _posterParent.At(0, (scaleRatio.Y - 1) * View.Y / 2 * _posterParent.Transform.LocalScale.Y);

    protected override UIElement Build()
    {
        var poster = Arguments.ViewModel;
        _background = Filling(Sliced("ui/white", View.X, View.Y));
        _background.SpriteRenderer.Color = Dusk;
        _sun = Rays(17);
        _sun.SpriteRenderer.Alpha = 0.35f;
        _perfectText = Banner("Episode Unlocked!");
        _continueButton = MainButton("Continue", OnClickContinue);
        _posterParent.Scaled(PictureSize.X / View.X).Add(Arguments.Poster.At(0, 0));
        _window.With(new MaskGroup()).Add(
            _opening.With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = PictureSize }),
            _posterParent,
            _rim.With(Sliced("ui/window", PictureSize.X, PictureSize.Y)));
        _cardRoot.Add(
            Picture("events/journey/card"),
            new GameObject("Name").At(0, NameY).With(Text(poster.PosterName, TextLook.Body with { Size = 0.72f }, 5)),
            new GameObject("Levels").At(0, LevelY).With(Text(poster.LevelText, TextLook.Note, 5)),
            _window.At(0, PictureY));
        return new GameObject("Presentation").Add(
            _background, new GameObject("Sun").At(0, CardY).With(_sun), _cardRoot.At(0, CardY),
            new GameObject("Title").Scaled(TitleScale).At(0, TitleY).With(_perfectText), new GameObject("Button").At(0, ButtonY).With(_continueButton))
                .Add(new BasicUIElement(View));
    }

    protected override void OnShow()
    {
        _homeUIRoot = ContextsContainer.Get<IUIRoot>() as HomeOrthoUIRoot;
        _homeUIRoot?.HideHomeUI();
    }

    protected override void OnHide()
    {
        if (_isContinueClicked)
            journey.SetSelectedPosterId(Arguments.ViewModel.PosterId);
        _homeUIRoot?.ShowHomeUI();
    }

    protected override Sequence Come(GameObject panel)
    {
        var config = _animationConfig;
        var button = _continueButton.Object;
        button.SetActive(false);
        _perfectText.ToggleTexts(false);
        return Sequence.On(panel)
            .Insert(config.ShowDelay, _background.SpriteRenderer.FadeTo(0.9f, config.ShowBackgroundFadeDuration).From(0))
            .InsertCall(config.ShowTitleTime, () =>
            {
                _perfectText.ToggleTexts(true);
                _perfectText.MoveAndScale();
            })
            .InsertCall(config.ShowCardTime, () => Play(SoundType.LogoPopUp))
            .Insert(config.ShowCardTime, _cardRoot.ScaleTo(CardScale, config.ShowCardDuration).From(Vector3.Zero).With(config.ShowCardCurve))
            .Insert(config.ShowCardTime, _sun.Object.ScaleTo(1, config.ShowCardDuration).From(Vector3.Zero))
            .InsertCall(config.ShowCardHitParticlesTime, () => _cardRoot.Add(Scatter(6)))
            .InsertCall(config.ShowCongratsParticlesTime, () => Object.Add(Petals()))
            .InsertCall(config.ShowButtonTime, () => button.Scaled(config.ShowButtonScaleFrom).SetActive(true))
            .Insert(config.ShowButtonTime, button.ScaleTo(1, config.ShowButtonDuration).With(config.ShowButtonCurve));
    }

    /// <summary>Behind it home looks the same already.</summary>
    protected override Sequence Go(GameObject panel)
    {
        panel.SetActive(false);
        return Sequence.On(Object);
    }

    private static void Play(SoundType sound) => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(sound);

    private void OnClickContinue()
    {
        if (_isContinueClicked)
            return;
        _isContinueClicked = true;
        var config = _animationConfig;
        // The picture leaves the card, which grows out of the window around it.
        var place = new Vector3(0, CardY + PictureY * CardScale, 0);
        float size = _posterParent.Transform.LocalScale.X * CardScale;
        float drop = _posterParent.Transform.LocalPosition.Y * CardScale;
        _window.SetParent(_cardRoot.Parent, keepWorldPlace: false);
        _window.At(0, 0).Scaled(1);
        _posterParent.Scaled(size).Transform.LocalPosition = place + new Vector3(0, drop, 0);
        var window = View * new Vector2(ContextsContainer.Get<IUIRoot>().GetScaleRatio().X, ContextsContainer.Get<IUIRoot>().GetScaleRatio().Y) / PictureSize;
        float leaving = Math.Max(LeastLeavingScale, 1.2f * Math.Max(window.X, window.Y));
        float at = config.HideButtonScaleDuration, posterAt = at + config.HidePosterScaleTime;
        var motion = Sequence.On(Object)
            .Insert(0, _continueButton.Object.ScaleTo(0, at).With(config.HideButtonCurve))
            .Insert(0, _perfectText.Object.ScaleTo(0, at).With(config.HideButtonCurve))
            .InsertCall(at, () => Play(SoundType.MainScreenLevelChange))
            .Insert(at, _cardRoot.ScaleTo(leaving, config.HideCardScaleDuration).With(config.HideCardScaleCurve))
            .Insert(at, _cardRoot.MoveLocalYTo(-PictureY * leaving, config.HideCardScaleDuration).With(config.HideCardScaleCurve))
            .Insert(posterAt, _posterParent.ScaleTo(1, config.HidePosterScaleDuration).With(config.HidePosterScaleCurve))
            .Insert(posterAt, _posterParent.MoveLocalYTo(0, config.HidePosterScaleDuration).With(config.HidePosterScaleCurve))
            .OnComplete(Leave).OnKill(Leave);
        foreach (var part in (GameObject[])[_opening, _rim])
        {
            part.Scaled(CardScale).Transform.LocalPosition = place;
            motion.Insert(at, part.ScaleTo(leaving, config.HideCardScaleDuration).With(config.HideCardScaleCurve))
                .Insert(at, part.MoveLocalYTo(0, config.HideCardScaleDuration).With(config.HideCardScaleCurve));
        }
    }

    private void Leave()
    {
        Dimmer.Alpha = 0;
        Close();
    }
}
