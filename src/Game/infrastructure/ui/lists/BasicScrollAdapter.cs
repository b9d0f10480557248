using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure.Lists;

/// <summary>Lays out one place a row, and puts a view on those that are in sight.</summary>
public sealed class BasicScrollAdapter : Component, IScrollAdapter
{
    private readonly List<ScrollElement> _scrollElements = [];
    private Dictionary<int, BasicView> _visibleProgressScrollViews = [];
    private bool _isReversed;

    /// <summary>What the scroll bar moves. The views stand below it.</summary>
    public required Transform ContentTransform { get; init; }

    public required ScrollViewAdapter ScrollViewAdapter { get; init; }

    public Orientation Orientation { get; init; } = Orientation.Vertical;

    public Direction ElementPlacementDirection { get; init; } = Direction.Down;

    public Direction ContentMoveDirection => ElementPlacementDirection == Direction.Down ? Direction.Up : Direction.Down;

    private Vector3 Axis => Orientation == Orientation.Vertical ? Vector3.UnitY : Vector3.UnitX;

    public void Initialize()
    {
        Dispose();
        LayOut();
        _isReversed = ElementPlacementDirection == Direction.Up;
        if (_isReversed)
            ScrollViewAdapter.Reverse();
    }

    public void Dispose()
    {
        foreach (var view in _visibleProgressScrollViews.Values)
            view.Dispose();
        _visibleProgressScrollViews.Clear();
    }

    public ScrollElement GetScrollElementAt(int index) => _scrollElements[index];

    public int GetScrollElementsCount() => _scrollElements.Count;

    public void SetVisibleAt(int index)
    {
        if (IsElementAtIndexVisible(index))
            return;
        var view = ScrollViewAdapter.GetView(index);
        Place(view, index);
        _visibleProgressScrollViews.Add(index, view);
        ScrollViewAdapter.UpdateView(view, index);
    }

    public void SetInvisibleAt(int index)
    {
        if (_visibleProgressScrollViews.Remove(index, out var view))
            view.Dispose();
    }

    public MaxMin GetLocalLimit() => _scrollElements.Count == 0
        ? default
        : new MaxMin(Along(_scrollElements[0].Bounds.Max), Along(_scrollElements[^1].Bounds.Min));

    public bool IsReversed() => _isReversed;

    public float GetScrollContentSize() => _scrollElements.Sum(element => Along(element.Bounds.Size));

    /// <summary>The views in sight by their rows.</summary>
    public IReadOnlyDictionary<int, BasicView> GetVisibleViewsDict() => _visibleProgressScrollViews;

    public bool IsElementAtIndexVisible(int index) => _visibleProgressScrollViews.ContainsKey(index);

    public BasicView? GetViewAt(int index) => _visibleProgressScrollViews.GetValueOrDefault(index);

    public bool HasElementAtIndex(int index) => index >= 0 && index < ScrollViewAdapter.Count;

    public Vector3 GetLocalPositionForScrollElementView(int index) => _scrollElements[index].InitialLocalPosition;

    public GameObject GetContentObject() => ContentTransform.Object;

    public void RemoveElementFromScroll(int index) => _scrollElements.RemoveAt(index);

    public void InsertElementToScroll(int index, ScrollElement element) => _scrollElements.Insert(index, element);

    public void AddElementToVisibleDict(int index, BasicView view) => _visibleProgressScrollViews.Add(index, view);

    /// <summary>Lets go of the row's view and leaves it where it stands.</summary>
    public BasicView? RemoveConnectionOfTheView(int index) => _visibleProgressScrollViews.Remove(index, out var view) ? view : null;

    /// <summary>The row of this view, which was let go before, goes to a new place; those between close up and make room.</summary>
    public void UpdateVisibleScrollViews(int newRankIndex, BasicView userView, int currentRankIndex)
    {
        var views = new Dictionary<int, BasicView> { [newRankIndex] = userView };
        foreach (var (index, view) in _visibleProgressScrollViews)
            views[index + StepAside(index, newRankIndex, currentRankIndex)] = view;
        _visibleProgressScrollViews = views;
    }

    /// <summary>Moves the place of a row, with all between. The views stay where they stand, so that the caller can move them.</summary>
    public void MoveElement(int from, int to)
    {
        float end = GetLocalLimit().Max;
        var moved = _scrollElements[from];
        RemoveElementFromScroll(from);
        InsertElementToScroll(to, moved);
        foreach (var element in _scrollElements)
        {
            float length = Along(element.Bounds.Size);
            element.InitialLocalPosition += Axis * (end - length / 2 - Along(element.InitialLocalPosition));
            end -= length;
        }
    }

    private static int StepAside(int index, int to, int from) =>
        index >= to && index < from ? 1 : index <= to && index > from ? -1 : 0;

    private void LayOut()
    {
        _scrollElements.Clear();
        int count = ScrollViewAdapter.Count;
        var place = Axis * (count - 1) * Along(ScrollViewAdapter.GetElementSize()) / 2;
        bool isDown = ElementPlacementDirection == Direction.Down;
        for (int i = 0; i < count; i++)
        {
            var size = SizeOf(i);
            _scrollElements.Add(new ScrollElement(place, size));
            var next = i + 1 < count ? SizeOf(i + 1) : size;
            place += (isDown ? -Axis : Axis) * (Along(size) + Along(next)) / 2;
        }

        if (!isDown)
            _scrollElements.Reverse();
    }

    private void Place(BasicView view, int index)
    {
        if (view.Object.Parent != ContentTransform.Object)
            ContentTransform.Object.Add(view.Object);
        view.Transform.LocalPosition = _scrollElements[index].InitialLocalPosition;
    }

    private Vector3 SizeOf(int index)
    {
        var own = ScrollViewAdapter.UseSizeOfPerTemplate ? ScrollViewAdapter.GetElementSizeByIndex(index) : default;
        return own == default ? ScrollViewAdapter.GetElementSize() : own;
    }

    private float Along(Vector3 size) => Vector3.Dot(size, Axis);
}
