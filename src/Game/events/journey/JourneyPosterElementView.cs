using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

/// <summary>A place on the way: locked, or to be chosen for home.</summary>
public sealed class JourneyPosterElementView : JourneyElementView
{
    public const float Height = 3.8f;
    private const float PictureY = 0.52f, PictureHeight = 2.36f;
    private const float NameY = -0.97f, LevelY = -1.39f;
    private const float ChoiceX = 2.15f, ChoiceY = -1.24f;
    private const int LastToLoad = 10000000;
    private const float Shade = 0.55f, LockScale = 1.2f;
    private const float RattleSeconds = 0.45f, OpenSeconds = 0.25f, FadeAfter = 0.2f, FadeSeconds = 0.3f;

    private readonly Label _titleText = Text("", TextLook.Body, 3.7f, TextAlignment.Left);
    private readonly Label _levelText = Text("", TextLook.Note, 3.7f, TextAlignment.Left);
    private readonly GameObject _posterParent = new("Picture");
    private readonly Image _shading = Sliced("ui/white", JourneyPosters.ThumbnailWidth, PictureHeight);
    private readonly Button _selectButton;
    private readonly GameObject _selected;
    private readonly GameObject _lock = new GameObject("Lock").Scaled(LockScale);
    private readonly ShakeableTransform _shaking = new() { MaximumTranslationShake = new(0.05f, 0.03f, 0), MaximumAngularShake = new(0, 0, 14) };
    private readonly Image _lockTop = Picture("icons/padlock/shackle");
    private readonly Image _lockBottom = Picture("icons/padlock/body");
    private readonly GameObject _sparks = new("Sparks");
    private string? _posterId;
    private string? _thumbnailId;
    private GameObject? _thumbnail;

    public JourneyPosterElementView()
        : base(Height)
    {
        _shading.SpriteRenderer.Color = Color.Hex(0x1E0F38);
        _selectButton = SmallButton("Choose", OnSelectPressed);
        _selected = new GameObject("Chosen")
            .Add(Row(0.1f, Text("Chosen", TextLook.Note with { Style = TextLook.Plain(0x157347) }), Icon("icons/check", 0.66f)));
        new GameObject("Poster").With(this).Add(Roadside.Object, new GameObject("Card").At(CardX, 0).Add(
            Sliced("ui/row", CardWidth, Height),
            new GameObject("Window").At(0, PictureY).Add(
                _posterParent, _shading, _lock.Add(new GameObject("Shaking").With(_shaking).Add(_lockTop, _lockBottom)), _sparks,
                Sliced("ui/window", JourneyPosters.ThumbnailWidth, PictureHeight)),
            new GameObject("Name").At(-1.2f, NameY).With(_titleText),
            new GameObject("Levels").At(-1.2f, LevelY).With(_levelText),
            new GameObject("Choice").At(ChoiceX, ChoiceY).Add(_selectButton, _selected)));
    }

    private static JourneyService Journey => ContextsContainer.Get<JourneyService>();

    private static AssetManager Assets => ContextsContainer.Get<AssetManager>();

    public override void SetModel(IJourneyItemViewModel item)
    {
        var poster = (PosterViewModel)item;
        EndUnlocking();
        Roadside.Show(2 * (poster.Level / 10) + 1);
        _posterId = poster.PosterId;
        (_titleText.Text, _levelText.Text) = (poster.PosterName, poster.LevelText);
        ShowLocked(!poster.IsClaimed);
        _selected.SetActive(poster.IsClaimed && poster.IsSelected);
        _selectButton.Object.SetActive(poster.IsClaimed && !poster.IsSelected);
        SetPoster(poster.PosterId);
    }

    /// <summary>The lock rattles, springs open and fades, and the picture is seen in daylight.</summary>
    public Sequence PlayClaimAnimations()
    {
        ShowLocked(true);
        _selectButton.Object.SetActive(false);
        _shaking.Trauma = 0.7f;
        const float Open = RattleSeconds, Fade = Open + FadeAfter;
        var motion = Sequence.On(_lock)
            .Insert(0, _lock.ScaleTo(LockScale * 1.2f, RattleSeconds).With(Ease.OutBack))
            .InsertCall(Open, () =>
            {
                EndShaking();
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorBoxBreak);
                _sparks.Add(Scatter(JourneyPosters.ThumbnailWidth));
            })
            .Insert(Open, _lockTop.Object.TurnTo(new Vector3(0, 0, -34), OpenSeconds).With(Ease.OutBack))
            .Insert(Open, _lockTop.Object.MoveLocalTo(new Vector3(0.16f, 0.18f, 0), OpenSeconds).With(Ease.OutBack))
            .Insert(Open, _lock.PunchScale(new Vector3(0.2f, 0.2f, 0), 0.3f, 10, 1))
            .Insert(Fade, _shading.SpriteRenderer.FadeTo(0, FadeSeconds))
            .Insert(Fade, _lockTop.SpriteRenderer.FadeTo(0, FadeSeconds))
            .Insert(Fade, _lockBottom.SpriteRenderer.FadeTo(0, FadeSeconds));
        return motion.OnComplete(() => _lock.SetActive(false));
    }

    protected override void OnDestroyed() => RecycleThumbnail();

    private void OnSelectPressed()
    {
        if (_posterId is null)
            return;
        string before = Journey.GetSelectedPosterId();
        Journey.SetSelectedPosterId(_posterId);
        EventSender.Instance.SendJourneyPosterSelected(before, _posterId);
    }

    private void ShowLocked(bool isLocked)
    {
        _lock.SetActive(isLocked);
        _shading.Object.SetActive(isLocked);
        _shading.SpriteRenderer.Alpha = Shade;
    }

    /// <summary>An unlocking may have been cut short before the row shows another place.</summary>
    private void EndUnlocking()
    {
        Tweens.KillAll(_lock);
        EndShaking();
        _lock.Scaled(LockScale);
        _lockTop.Object.At(0, 0).Transform.LocalEulerAngles = default;
        _lockTop.SpriteRenderer.Alpha = _lockBottom.SpriteRenderer.Alpha = 1;
        foreach (var spark in _sparks.Children.ToArray())
            spark.Destroy();
    }

    private void EndShaking()
    {
        _shaking.Trauma = 0;
        _shaking.Object.At(0, 0).Transform.LocalEulerAngles = default;
    }

    /// <summary>A picture that isn't there yet leaves its place to that of the first poster until the row is shown again.</summary>
    private void SetPoster(string id)
    {
        RecycleThumbnail();
        _thumbnailId = JourneyService.ThumbnailOf(id);
        if (!Assets.IsLoaded(_thumbnailId))
        {
            Assets.RequestLoad(_thumbnailId, LastToLoad);
            _thumbnailId = JourneyService.ThumbnailOf(Journey.GetFallbackPosterId());
        }

        _thumbnail = Assets.Instantiate(_thumbnailId);
        if (_thumbnail is not null)
            _posterParent.Add(_thumbnail.At(0, 0));
    }

    private void RecycleThumbnail()
    {
        if (_thumbnail is { IsDestroyed: false })
            Assets.Recycle(_thumbnailId!, _thumbnail);
        _thumbnail = null;
    }
}
