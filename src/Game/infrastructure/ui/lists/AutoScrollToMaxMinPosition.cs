using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure.Lists;

public enum ButtonDirection
{
    Top = 0,
    Bottom = 1,
}

/// <summary>A button that leads to one end of the list. It shows while the list is dragged and for a while afterwards.</summary>
public sealed class AutoScrollToMaxMinPosition : Component, IFrameHook
{
    private const float MoveSeconds = 1;
    private const float FadeSeconds = 0.5f;

    private readonly List<(Renderer Renderer, float Alpha)> _looks = [];
    private Sequence? _fade;
    private bool _isShowing;
    private float _remainingDuration;

    public required ScrollBar ScrollBar { get; init; }

    public required Button Button { get; init; }

    public required ScrollViewAdapter ScrollViewAdapter { get; init; }

    public ButtonDirection ButtonDirection { get; init; }

    public float ShowDuration { get; init; } = 3;

    public void OnButtonClick()
    {
        if (!ScrollBar.IsInitialized)
            return;
        bool isFirst = (ButtonDirection == ButtonDirection.Top) != ScrollBar.IsReversed;
        ScrollBar.MoveTo(isFirst ? 0 : ScrollViewAdapter.Count - 1, MoveSeconds);
    }

    public void OnFrame(float seconds)
    {
        _remainingDuration -= seconds;
        if (!_isShowing || _remainingDuration > 0)
            return;
        _isShowing = false;
        _fade = Sequence.On(Object);
        foreach (var (renderer, _) in _looks)
            _fade.Insert(0, renderer.FadeTo(0, FadeSeconds));
        _fade.OnComplete(() => Object.SetActive(false));
    }

    protected override void OnCreated()
    {
        foreach (var renderer in Object.GetAllBelow<Renderer>())
            _looks.Add((renderer, renderer.Alpha));
        Button.OnSelectSuccessEvent += OnButtonClick;
        ScrollBar.OnDragged += Show;
        ScrollBar.OnInitialized += Hide;
        Object.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        Button.OnSelectSuccessEvent -= OnButtonClick;
        ScrollBar.OnDragged -= Show;
        ScrollBar.OnInitialized -= Hide;
    }

    private void Show()
    {
        _remainingDuration = ShowDuration;
        if (_isShowing)
            return;
        _fade?.Kill();
        foreach (var (renderer, alpha) in _looks)
            renderer.Alpha = alpha;
        Object.SetActive(true);
        _isShowing = true;
    }

    private void Hide()
    {
        _fade?.Kill();
        _isShowing = false;
        Object.SetActive(false);
    }
}
