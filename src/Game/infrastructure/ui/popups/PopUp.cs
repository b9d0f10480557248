using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// A pop-up in the usual way: dimmer, one panel, and the motion in which it comes and goes. A new one says only what lies on it:
/// <code>
/// public sealed class QuitAreYouSurePopup(ILevels levels) : PopUp
/// {
///     protected override UIElement Build() => Panel("Give up?",
///         Text("You will lose a life."),
///         MainButton("Play on", Close),
///         QuietButton("Give up", levels.GiveUp));
/// }
/// </code>
/// </summary>
public abstract class PopUp : Component, IPopUp, ITouchLayer
{
    private readonly GameObject _panel = new("Panel place");
    private readonly GameObject _frame = new("Frame");
    private readonly List<InputBlock> _holds = [];
    private UIElement? _content;
    private Image? _dimmer;
    private PopUp? _before;
    private float? _darkness = 0;
    private PopUp? _below;
    private TitlePlate[] _hiddenTitles = [];
    private Sequence? _motion;
    private TaskCompletionSource<bool>? _display;

    public int TouchOrder { get; private set; }

    public bool TakesTouches { get; private set; } = true;

    /// <summary>Set while another pop-up will follow as soon as this one is gone: the scene stays dark between them.</summary>
    public bool StaysDark { get; set; }

    /// <summary>Shown, and nothing of it moves any more.</summary>
    public bool IsAtRest { get; private set; }

    /// <summary>Seconds in which the scene below is still to be seen. Touches are off already.</summary>
    protected virtual float DarkensAfter => 0;

    protected PopUpArguments Arguments { get; private set; } = null!;

    /// <summary>The darkness behind the pop-up. It comes and goes by itself.</summary>
    protected SpriteRenderer Dimmer => _dimmer!.SpriteRenderer;

    /// <summary>What lies on the dimmed scene; called once, when the arguments are known.</summary>
    protected abstract UIElement Build();

    /// <summary>After everything is built, before it moves.</summary>
    protected virtual void OnShow()
    {
    }

    /// <summary>Right before it leaves, however it was closed.</summary>
    protected virtual void OnHide()
    {
    }

    protected virtual Sequence Come(GameObject panel) => PopUpMotion.Come(panel);

    protected virtual Sequence Go(GameObject panel) => PopUpMotion.Go(panel);

    /// <summary>Does nothing once it leaves, so a hasty second tap can't close the pop-up below.</summary>
    protected void Close()
    {
        if (TakesTouches)
            SignalBus.Get<ClosePopUpSignal>().Invoke();
    }

    /// <summary>For one that opens by itself: no button was heard.</summary>
    protected static void Chime() => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.LogoPopUp);

    /// <summary>Touches rest while something plays, until this is disposed. They return with the pop-up's end, however it comes.</summary>
    protected InputBlock HoldTouches()
    {
        var hold = new InputBlock();
        if (TakesTouches && !IsDestroyed)
            _holds.Add(hold);
        else
            hold.Dispose();
        return hold;
    }

    public void Show(PopUpArguments arguments)
    {
        Arguments = arguments;
        if (_dimmer is null)
        {
            _dimmer = Kit.Dimmer();
            _content = Build();
            Object.Add(Kit.Blocker(), _dimmer, _frame.Add(_panel.With(_content)));
            PopUpService.Fit(this);
        }

        OnShow();
        HideTitlesBelow();
        Move(Come(_panel), Darkness, PopUpMotion.DimIn, DarkensAfter);
        _motion!.OnComplete(Arrive);
    }

    public Task ShowAsync(PopUpArguments arguments)
    {
        _display?.TrySetResult(false);
        _display = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        Show(arguments);
        return _display.Task;
    }

    public async Task Hide()
    {
        TakesTouches = IsAtRest = false;
        ReturnTouches();
        foreach (var title in _hiddenTitles)
            if (!title.IsDestroyed)
                title.FadeTo(1, PopUpMotion.DimOut);
        try
        {
            OnHide();
        }
        finally
        {
            _display?.TrySetResult(true);
        }

        Move(Go(_panel), StaysDark ? Darkness : 0, StaysDark ? 0 : PopUpMotion.DimOut);
        await _motion!.Wait();
    }

    public GameObject GetRootObject() => Object;

    /// <summary>
    /// Tells a new pop-up its layer, the one that it lies over, and which one leaves while it comes, or left the scene dark for it: the
    /// dimmer then stays as it is.
    /// </summary>
    internal void Place(int order, PopUp? before, bool isDark, PopUp? below)
    {
        TouchOrder = order;
        _below = below;
        _before = before;
        _darkness = isDark ? 1 : 0;
        Object.Add(new SortingGroup { Layer = Layers.PopUp, Order = order });
    }

    /// <summary>A panel that is larger than the view, such as in a low one, is shown smaller.</summary>
    internal void FitInView(Vector2 view)
    {
        if (_content is { Size: { X: > 0, Y: > 0 } size })
            _frame.Scaled(Math.Min(1, Math.Min(view.X / size.X, view.Y / size.Y)));
    }

    protected override void OnDestroyed()
    {
        ReturnTouches();
        _display?.TrySetResult(true);
    }

    /// <summary>Behind a panel that lies over another pop-up less is enough: the scene is dark already.</summary>
    private float Darkness => _below is not null && _content is PanelView ? PopUpMotion.DimOverAnother : 1;

    /// <summary>Of the screen or pop-up behind it: one that would stand half behind the own title, and be read with it.</summary>
    private void HideTitlesBelow()
    {
        if (Object.GetBelow<TitlePlate>() is not { } own || (_below?.Object ?? InterfacePlane.Screen) is not { } screen)
            return;
        _hiddenTitles = [.. screen.GetAllBelow<TitlePlate>().Where(title => title.Object.GetAbove<PopUp>() == _below && title.Meets(own))];
        foreach (var title in _hiddenTitles)
            title.FadeTo(0, PopUpMotion.DimIn);
    }

    private void Arrive()
    {
        IsAtRest = true;
        if (!World.Current.Attention.Misses(Object)) // a later one may have come faster
            World.Current.Attention.Front = Object;
    }

    private void ReturnTouches()
    {
        foreach (var hold in _holds)
            hold.Dispose();
        _holds.Clear();
    }

    private void Move(Sequence motion, float dim, float seconds, float after = 0)
    {
        _motion?.Kill();
        var dimmer = _dimmer!.SpriteRenderer;
        if (_darkness is { } darkness)
            dimmer.Alpha = _before?.GiveDimmer() ?? darkness;
        (_before, _darkness) = (null, null);
        _motion = motion.Insert(after, dimmer.FadeTo(dim, seconds));
    }

    private float GiveDimmer()
    {
        if (_dimmer is null || IsDestroyed)
            return 0;
        float alpha = _dimmer.SpriteRenderer.Alpha;
        _dimmer.Object.SetActive(false);
        return alpha;
    }
}

/// <summary>A pop-up that is opened with data of its own.</summary>
public abstract class PopUp<TArguments> : PopUp
    where TArguments : PopUpArguments
{
    protected new TArguments Arguments => (TArguments)base.Arguments;
}
