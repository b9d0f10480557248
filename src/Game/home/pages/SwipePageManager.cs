using System.Numerics;
using Engine.Animation;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Pages;

/// <summary>
/// The strip on which the pages stand side by side. It follows a finger that moves sideways; a flick leads to the next page, and what is
/// let go goes on to the nearest one. Drags up and down are left to the lists on the pages.
/// </summary>
public sealed class SwipePageManager : UITouchableElement, IDraggable
{
    private const int StepsOfFlick = 3;
    private const float FlickDistance = 0.1f;
    private const float SlipDistance = 0.35f; // a hasty click moves as well, and means the button
    private const float Resistance = 5;

    private readonly Queue<float> _displacementQueue = new();
    private Vector2 _lastPosition;
    private float _pageWidth;
    private bool _isDragged;
    private Tween? _tween;

    /// <summary>In the order of <see cref="PageType"/>.</summary>
    public required SwipePageController[] Pages { get; init; }

    /// <summary>What is seen of the wall when the first or last page is pulled inwards.</summary>
    public required SwipePageController[] Beyond { get; init; }

    public IEnumerable<SwipePageController> All => [Beyond[0], .. Pages, Beyond[1]];

    public NavigationManagerAnimationConfig Config { get; init; } = new();

    /// <summary>Where the strip stands or is headed for.</summary>
    public int CurrentPage { get; private set; } = (int)PageType.Home;

    private float X => Transform.LocalPosition.X;

    /// <param name="shouldSendSignal">The bar below selects the page then, and moves the strip once more to the same place.</param>
    public void MoveToPage(int index, bool shouldSendSignal)
    {
        if (shouldSendSignal)
            SignalBus.Get<OnSwipeScreenToIndexSignal>().Invoke((PageType)index);
        _tween?.Kill();
        _tween = Tween.Number(X, GetMovePositionByIndex(index), Config.SwipeDuration, Put, Object).With(Config.SwipeAnimationCurve);
        CurrentPage = index;
    }

    public void MoveToPageImmediately(int index)
    {
        _tween?.Kill();
        CurrentPage = index;
        Put(GetMovePositionByIndex(index));
    }

    /// <summary>The pages have moved apart or together; the strip stays at its page.</summary>
    public void Scale(Vector3 scaleRatio)
    {
        float width = SwipeMenuScaleHandler.Scale(scaleRatio, [.. All], Pages[(int)PageType.Home]);
        if (width == _pageWidth)
            return; // something was added to a page: a drag goes on
        _pageWidth = width;
        MoveToPageImmediately(CurrentPage);
    }

    public override void OnTouchDown(Vector2 position)
    {
        _tween?.Kill();
        _isDragged = false;
        _lastPosition = position;
        _displacementQueue.Clear();
    }

    public void OnDragStart(Vector2 position)
    {
        var way = Vector2.Abs(position - _lastPosition);
        _isDragged = way.X > way.Y && way.X > SlipDistance;
        if (!_isDragged)
            return;
        _tween?.Kill();
        OnDrag(position);
    }

    public void OnDrag(Vector2 position)
    {
        float amount = GetResistedDragAmount(position.X - _lastPosition.X);
        _lastPosition = position;
        if (amount == 0)
            return;
        _displacementQueue.Enqueue(amount);
        if (_displacementQueue.Count > StepsOfFlick)
            _displacementQueue.Dequeue();
        Put(X + amount);
    }

    public bool IsDragging() => _isDragged;

    public override void OnTouchUp(Vector2 position)
    {
        if (!_isDragged)
        {
            // A tap has stopped it on its way to a page.
            if (_tween is not { IsAlive: true } && X != GetMovePositionByIndex(CurrentPage))
                MoveToPage(CurrentPage, shouldSendSignal: false);
            return;
        }

        _isDragged = false;
        float flick = _displacementQueue.Sum();
        _displacementQueue.Clear();
        int page = MathF.Abs(flick) > FlickDistance ? CurrentPage - MathF.Sign(flick) : GetNearestPageIndex();
        MoveToPage(Math.Clamp(page, 0, Pages.Length - 1), shouldSendSignal: true);
    }

    public override void OnTouchCancel(Vector2 position) => OnTouchUp(position);

    private float GetMovePositionByIndex(int index) => -Pages[index].Transform.LocalPosition.X;

    private int GetNearestPageIndex() => Enumerable.Range(0, Pages.Length).MinBy(index => MathF.Abs(GetMovePositionByIndex(index) - X));

    /// <summary>Beyond the first and the last page the strip follows less and less.</summary>
    private float GetResistedDragAmount(float dragAmount)
    {
        float place = X + dragAmount;
        float beyond = Math.Max(place - GetMovePositionByIndex(0), GetMovePositionByIndex(Pages.Length - 1) - place);
        return beyond > 0 ? dragAmount / (beyond * Resistance + 1) : dragAmount;
    }

    private void Put(float x)
    {
        Transform.LocalPosition = new Vector3(x, Transform.LocalPosition.Y, 0);
        foreach (var page in All)
            page.SetInSight(MathF.Abs(x + page.Transform.LocalPosition.X) < _pageWidth - 0.001f);
    }
}
