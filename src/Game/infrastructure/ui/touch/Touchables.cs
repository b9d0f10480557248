using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>Positions are points of the world under the finger, on the plane of the interface.</summary>
public interface ITouchable
{
    /// <summary>The element is held from now on.</summary>
    void OnTouchDown(Vector2 position);

    /// <summary>Also comes after a cancel: only an element that still feels pressed may act.</summary>
    void OnTouchUp(Vector2 position);

    /// <summary>
    /// Ends the hold and a drag with it: the finger left, another element is dragged, or touches were blocked. No other call is sure to
    /// come.
    /// </summary>
    void OnTouchCancel(Vector2 position);
}

public interface IRaycastable
{
    int RaycastOrder { get; }

    bool IsRaycastable { get; }
}

public interface ISelectable
{
    void OnSelectSuccess();
}

public interface IDraggable
{
    /// <summary>Begins a hold, also after a cancel: a quick finger has left the element before it counts as dragging.</summary>
    void OnDragStart(Vector2 position);

    void OnDrag(Vector2 position);

    /// <summary>Asked after the drag was offered: false leaves it to the next one.</summary>
    bool IsDragging();
}

public interface IScrollable
{
    /// <summary>The mouse wheel was turned over it; away from the hand counts positive.</summary>
    void OnScroll(float notches);
}

public interface IMouseMove
{
    void MouseMove(Vector2 position);
}

/// <summary>Lifts all touchable elements below its object by this order, so that a whole screen lies over another.</summary>
public interface ITouchLayer
{
    int TouchOrder { get; }

    /// <summary>False while the screen leaves: nothing on it may be pressed a second time.</summary>
    bool TakesTouches { get; }
}
