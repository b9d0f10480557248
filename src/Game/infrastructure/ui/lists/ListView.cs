using System.Numerics;
using Engine.Animation;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure.Lists;

/// <summary>How a list differs from the usual one.</summary>
public sealed record ListOptions
{
    public static readonly ListOptions Default = new();

    public float Gap { get; init; } = 0.15f;

    /// <summary>The first row stands at the bottom and the others above it, like the levels of a road.</summary>
    public bool IsReversed { get; init; }

    /// <summary>In a dark bed of its own, into which the rows fade behind a pinned one.</summary>
    public bool HasTray { get; init; }

    /// <summary>For a list on a bed of another colour: what its rows fade into behind a pinned one, drawn like <c>ui/list-fade</c>.</summary>
    public string? Fade { get; init; }

    /// <summary>A list on a page: it reaches further down in a higher window.</summary>
    public bool GrowsWithWindow { get; init; }

    /// <summary>In a wide window one sees also what reaches beyond the list's sides.</summary>
    public bool ShowsSides { get; init; }

    /// <summary>Shows a button that leads to this end while the list is dragged.</summary>
    public ButtonDirection? JumpsTo { get; init; }
}

/// <summary>
/// A list that scrolls, made by <see cref="Kit.List{T}(float, float, Func{RowOf{T}}, ListOptions?)"/>. It holds as many views as there are
/// rows in sight. Indexes count the rows as they were given.
/// </summary>
public sealed class ListView<T> : UIElement, IScalable
{
    private readonly ListRows<T> _rows;
    private readonly BasicScrollAdapter _adapter;
    private readonly BoxCollider2D _area;
    private readonly SpriteMask _opening;
    private readonly StickyScrollElementsController _pin;
    private readonly ListOptions _options;
    private readonly Image? _tray;
    private readonly float _height;
    private float? _y;

    internal ListView(Vector2 size, ListRows<T> rows, ListOptions options)
    {
        (_rows, _options, _height) = (rows, options, size.Y);
        var content = new GameObject("Content");
        _adapter = new BasicScrollAdapter
        {
            ContentTransform = content.Transform, ScrollViewAdapter = rows, ElementPlacementDirection = options.IsReversed ? Direction.Up : Direction.Down,
        };
        ScrollBar = new ScrollBar { ContentTransform = content.Transform };
        _area = new BoxCollider2D { Size = size };
        _opening = new SpriteMask { Sprite = Engine.Content.Art.Get("ui/white"), Size = size };
        _pin = new StickyScrollElementsController { BasicScrollAdapter = _adapter, ScrollBar = ScrollBar, ScrollViewAdapter = rows };
        new GameObject("List").With(this).With(_pin).Add(
            new GameObject("Window").With(new MaskGroup()).With(_area).With(rows).With(_adapter).With(ScrollBar)
                .Add(new GameObject("Opening").With(_opening), content));
        if (options.HasTray)
        {
            _tray = Kit.Tray(0, 0);
            Object.Add(_tray.Object);
            _tray.Object.SetSiblingIndex(0);
            FitTray();
        }

        if (options.JumpsTo is { } end)
            AddJumpButton(end);
    }

    public override Vector2 Size => _area.Size;

    public bool IsScalable => _options.GrowsWithWindow;

    public int Count => _rows.Count;

    public ScrollBar ScrollBar { get; }

    /// <summary>All rows may stand elsewhere than before: after each step of a finger, of their speed or of a call, and when filled anew.</summary>
    public event Action? Moved
    {
        add => ScrollBar.OnRowsPlaced += value;
        remove => ScrollBar.OnRowsPlaced -= value;
    }

    /// <summary>
    /// Shows these rows in place of those before. Without a row to begin at the list stays where it is, also while it is held or glides.
    /// </summary>
    public void Fill(IEnumerable<T> rows, int? at = null)
    {
        _pin.Dispose();
        _rows.Set(rows);
        if (ScrollBar.IsInitialized)
            ScrollBar.Refill();
        else
            ScrollBar.Initialize(_adapter, at ?? 0);
        if (at is { } index)
            ScrollBar.MoveTo(index);
    }

    /// <summary>The row stays in sight at the list's end while it is scrolled away: the player's own.</summary>
    public void Pin(int index)
    {
        int element = ElementOf(index);
        _pin.ViewOnTheTop ??= AddCopy(element, isOnTop: true);
        _pin.ViewOnTheBottom ??= AddCopy(element, isOnTop: false);
        PlaceCopies();
        _pin.Initialize(element, _rows[element]!);
    }

    /// <summary>At once, as near to the middle as the list's ends allow.</summary>
    public void MoveTo(int index) => ScrollBar.MoveTo(index);

    public Tween? MoveTo(int index, float seconds, Curve? curve = null) => ScrollBar.MoveTo(index, seconds, curve);

    /// <summary>The first row of which this holds, or -1.</summary>
    public int IndexOf(Predicate<T> isIt) => _rows.Find(isIt) is var element and >= 0 ? ElementOf(element) : -1;

    /// <summary>Where the row's middle stands, counted from the list's own, whether it is in sight or not.</summary>
    public Vector3 PlaceOf(int index) => ScrollBar.TotalDisplacement + _adapter.GetLocalPositionForScrollElementView(ElementOf(index));

    /// <summary>What is on the screen of a row, if it is in sight.</summary>
    public UIElement? ElementAt(int index) => (_adapter.GetViewAt(ElementOf(index)) as RowView<T>)?.Element;

    /// <summary>Shows the models again that are in sight, after they have changed.</summary>
    public void Refresh()
    {
        foreach (var (element, view) in _adapter.GetVisibleViewsDict())
            _rows.UpdateView(view, element);
    }

    /// <summary>
    /// Takes a row that is in sight out of the list. It keeps its place on the screen, over everything, and the list can move below it.
    /// Put it back with <see cref="Drop"/>.
    /// </summary>
    public RowView<T> Lift(int index)
    {
        var view = (RowView<T>)(_adapter.RemoveConnectionOfTheView(ElementOf(index)) ?? throw new ArgumentOutOfRangeException(nameof(index),
            "This row is not in sight."));
        _pin.Dispose();
        view.Object.Add(new SortingGroup { Layer = Layers.Above, StandsAlone = true });
        view.Object.SetParent(Object);
        return view;
    }

    /// <summary>
    /// Rows between the old place and the new one close up and make room, and the lifted row goes into its new place, which must be in
    /// sight.
    /// </summary>
    public Sequence Drop(RowView<T> lifted, int from, int to, float partSeconds = 0.2f, float dropSeconds = 0.22f)
    {
        var (old, place) = (ElementOf(from), ElementOf(to));
        _rows.Move(old, place);
        _adapter.MoveElement(old, place);
        _adapter.UpdateVisibleScrollViews(place, lifted, old);
        var views = _adapter.GetVisibleViewsDict();
        ScrollBar.SetVisibleRange(views.Keys.Min(), views.Keys.Max());
        var motion = Sequence.On(Object);
        foreach (var (element, view) in views)
            if (view != lifted)
                motion.Insert(0, view.Object.MoveLocalTo(_adapter.GetLocalPositionForScrollElementView(element), partSeconds).With(Ease.InSine));
        // It stays outside of the window until it is as wide as the others, or its sides would be cut off.
        motion.Insert(partSeconds, lifted.Object.MoveLocalTo(PlaceOf(to), dropSeconds).With(Ease.InQuad))
            .Insert(partSeconds, lifted.Object.ScaleTo(1, dropSeconds));
        return motion.OnComplete(Settle).OnKill(Settle);

        void Settle()
        {
            if (IsDestroyed)
                return;
            if (lifted.Object.Get<SortingGroup>() is { } group)
                lifted.Object.Remove(group);
            lifted.Object.Scaled(1).SetParent(_adapter.GetContentObject());
            foreach (var (element, view) in _adapter.GetVisibleViewsDict())
                view.Transform.LocalPosition = _adapter.GetLocalPositionForScrollElementView(element);
            ScrollBar.ShowRowsInSight();
        }
    }

    public void Scale(Vector3 scaleRatio)
    {
        if (!_options.GrowsWithWindow)
            return;
        float more = (scaleRatio.Y - 1) * Kit.View.Y / 2, before = Size.Y;
        _area.Size = Size with { Y = _height + more };
        _opening.Size = _options.ShowsSides ? Size * new Vector2(scaleRatio.X, 1) : Size;
        FitTray();
        var place = Transform.LocalPosition;
        Transform.LocalPosition = place with { Y = (_y ??= place.Y) - more / 2 };
        ScrollBar.FitWindow(before);
        PlaceCopies();
    }

    private int ElementOf(int index) => _options.IsReversed ? Count - 1 - index : index;

    /// <summary>Its rim stands around the rows.</summary>
    private void FitTray() => _tray?.SpriteRenderer.Size = Size + new Vector2(0.5f);

    private RowView<T> AddCopy(int element, bool isOnTop)
    {
        var copy = _rows.Copy(element);
        copy.Object.SetActive(false);
        if ((_options.Fade ?? (_options.HasTray ? "ui/list-fade" : null)) is { } color)
        {
            var fade = Kit.Stretched(color, Size.X, copy.Element.Size.Y + 1.2f);
            fade.SpriteRenderer.FlipY = isOnTop;
            copy.Object.Add(fade.Object.At(0, isOnTop ? -0.6f : 0.6f));
            fade.Object.SetSiblingIndex(0);
        }

        Object.Add(copy.Object);
        return copy;
    }

    private void PlaceCopies()
    {
        if (_pin.ViewOnTheTop is not RowView<T> top)
            return;
        float end = (Size.Y - top.Element.Size.Y) / 2;
        top.Transform.LocalPosition = new Vector3(0, end, 0);
        _pin.ViewOnTheBottom!.Transform.LocalPosition = new Vector3(0, -end, 0);
    }

    private void AddJumpButton(ButtonDirection end)
    {
        var arrow = Kit.Icon("icons/arrow", 0.66f);
        if (end == ButtonDirection.Bottom)
            arrow.Transform.LocalEulerAngles = new Vector3(0, 0, 180);
        var button = Kit.PictureButton(Kit.Picture("ui/button-round", 1.2f).With(arrow, 0, 0.05f), () => { });
        button.RaycastOrder = 1;
        float side = end == ButtonDirection.Top ? 1 : -1;
        Object.Add(new GameObject("Jump").At(0, side * (Size.Y / 2 - 0.2f)).With(button)
            .With(new AutoScrollToMaxMinPosition { ScrollBar = ScrollBar, Button = button, ScrollViewAdapter = _rows, ButtonDirection = end }));
    }
}
