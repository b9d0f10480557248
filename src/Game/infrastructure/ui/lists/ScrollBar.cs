using System.Numerics;
using Engine.Animation;

namespace Modules.Infrastructure.Lists;

/// <summary>The touchable window of a list of rows. Only those in sight have views, however long the list is.</summary>
public sealed class ScrollBar : Scroller
{
    private IScrollAdapter? _scrollAdapter;

    public event Action? OnInitialized;

    /// <summary>After whatever has moved the content or laid it out anew. The views of the rows in sight are there.</summary>
    public event Action? OnRowsPlaced;

    public bool IsInitialized { get; private set; }

    /// <summary>The first row in sight.</summary>
    public int MinIndexVisible { get; private set; }

    public int MaxIndexVisible { get; private set; } = -1;

    protected override bool IsReady => IsInitialized;

    protected override Vector3 Axis => _scrollAdapter?.Orientation == Orientation.Horizontal ? Vector3.UnitX : Vector3.UnitY;

    /// <summary>The first row is the last element.</summary>
    public bool IsReversed => _scrollAdapter?.IsReversed() == true;

    /// <summary>
    /// Shows a list, with this row in sight. A list that is filled anew while it is held, glides or moves keeps its place and goes on.
    /// </summary>
    public void Initialize(IScrollAdapter adapter, int index)
    {
        if (IsInitialized && adapter == _scrollAdapter && IsMoving)
        {
            Refill();
            return;
        }

        LetGo();
        _scrollAdapter = adapter;
        adapter.Initialize();
        CalculateMaxMin();
        Put(adapter.GetScrollElementsCount() == 0 ? Limits.Min : PlaceOf(Math.Clamp(index, 0, adapter.GetScrollElementsCount() - 1)));
        Begin();
    }

    /// <summary>Shows the adapter's rows anew. The list stays as far from its first row as it is.</summary>
    public void Refill()
    {
        float way = IsReversed ? Limits.Max - Position : Position - Limits.Min;
        _scrollAdapter!.Initialize();
        CalculateMaxMin();
        float place = IsReversed ? Limits.Max - way : Limits.Min + way;
        Shift(IsMoving ? place : Clamp(place));
        Begin();
    }

    public void Dispose()
    {
        LetGo();
        IsInitialized = false;
        _scrollAdapter?.Dispose();
        _scrollAdapter = null;
    }

    /// <summary>At once; its view is there when this returns.</summary>
    public void MoveTo(int index)
    {
        if (!IsInitialized || index < 0 || index >= _scrollAdapter!.GetScrollElementsCount())
            return;
        Stop();
        Jump(PlaceOf(index));
    }

    /// <param name="index">Past the last row: nothing moves.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="customCurve">None: quick at first, slow at the end.</param>
    public Tween? MoveTo(int index, float duration, Curve? customCurve = null) =>
        IsInitialized && index < _scrollAdapter!.GetScrollElementsCount() ? Move(PlaceOf(index), duration, customCurve) : null;

    public void ForceMoveToUpperLimit() => Jump(Limits.Min);

    /// <summary>Lets the content go further, or less far, than to its ends.</summary>
    public void AddToMaxMin(Vector2 value) => Limits = new MaxMin(Limits.Max + value.X, Limits.Min + value.Y);

    public Vector3 GetColliderCenter() => Collider.Bounds.Center;

    public Vector3 GetBoundsSize() => new(Size, 0);

    /// <summary>Call after the window has changed its size: the upper end stays where it was, and more or fewer rows are seen below.</summary>
    public void FitWindow(float sizeBefore)
    {
        if (!IsInitialized)
            return;
        CalculateMaxMin();
        float place = Position + (Vector3.Dot(GetBoundsSize(), Axis) - sizeBefore) / 2;
        Shift(IsMoving ? place : Clamp(place));
        ShowRowsInSight();
    }

    /// <summary>For views that the caller has given other rows.</summary>
    public void SetVisibleRange(int min, int max) => (MinIndexVisible, MaxIndexVisible) = (min, max);

    /// <summary>For a list that has moved by other means than its own.</summary>
    public void MoveContentDown() => ShowRowsInSight();

    /// <summary>For a row that was put in among those in sight: the last of them has made room.</summary>
    public void IncreaseMaxIndexVisible(int value) =>
        MaxIndexVisible = Math.Min(MaxIndexVisible + value, _scrollAdapter!.GetScrollElementsCount() - 1);

    /// <summary>Call after rows were taken out of the adapter or put into it.</summary>
    public void ShowRowsInSight()
    {
        var adapter = _scrollAdapter!;
        int last = adapter.GetScrollElementsCount() - 1;
        var (first, end) = (MinIndexVisible, MaxIndexVisible);
        var (top, bottom) = (Window.Max - Position, Window.Min - Position);
        int min = Math.Clamp(first, 0, Math.Max(last, 0));
        while (min > 0 && Along(adapter.GetScrollElementAt(min - 1).Bounds.Min) < top)
            min--;
        while (min <= last && Along(adapter.GetScrollElementAt(min).Bounds.Min) >= top)
            min++;
        int max = min - 1;
        while (max < last && Along(adapter.GetScrollElementAt(max + 1).Bounds.Max) > bottom)
            max++;

        // What leaves goes first, so that its views serve the rows that come.
        for (int i = first; i <= end; i++)
            if (i < min || i > max)
                adapter.SetInvisibleAt(i);
        for (int i = min; i <= max; i++)
            if (i < first || i > end)
                adapter.SetVisibleAt(i);
        (MinIndexVisible, MaxIndexVisible) = (min, max);
        OnRowsPlaced?.Invoke();
    }

    protected override void OnMoved(float step) => ShowRowsInSight();

    private void Begin()
    {
        (MinIndexVisible, MaxIndexVisible) = (0, -1);
        ShowRowsInSight();
        IsInitialized = true;
        OnInitialized?.Invoke();
    }

    private void CalculateMaxMin()
    {
        var (window, content) = (Window, _scrollAdapter!.GetLocalLimit());
        float first = window.Max - content.Max;
        bool isShort = content.Max - content.Min < window.Max - window.Min;
        Limits = new MaxMin(isShort ? first : window.Min - content.Min, first);
    }

    /// <summary>How far the content stands from its middle once it has moved to this row.</summary>
    private float PlaceOf(int index)
    {
        int element = IsReversed ? _scrollAdapter!.GetScrollElementsCount() - 1 - index : index;
        return Clamp(-Along(_scrollAdapter!.GetScrollElementAt(element).InitialLocalPosition));
    }

    private float Along(Vector3 place) => Vector3.Dot(place, Axis);
}
