using System.Numerics;
using Engine.Input;

namespace Modules.Infrastructure;

/// <summary>
/// Anything on a screen that a finger can press. Its object carries a box collider. Only the highest order under the finger answers.
/// </summary>
public abstract class UITouchableElement : UIElement, ITouchable, IRaycastable
{
    private int _raycastOrder;
    private bool _isRaycastable = true;
    private CustomCollider? _collider;

    public override Vector2 Size => Collider.Size;

    /// <summary>Higher is on top. Within a pop-up it counts from the pop-up's own order.</summary>
    public int RaycastOrder
    {
        get => _raycastOrder;
        set
        {
            _raycastOrder = value;
            SignalBus.Get<RaycastOrderUpdatedSignal>().Invoke(this);
        }
    }

    /// <summary>Its order among all there are, wherever in the tree it stands at the moment.</summary>
    public int OrderOnScreen => _raycastOrder + (Layer?.TouchOrder ?? 0);

    /// <summary>False for what is switched off or stands on a hidden screen: the touch then goes through to what lies below.</summary>
    public bool IsRaycastable => _isRaycastable && IsActiveAndEnabled && (TakesTouchesWhileLeaving || Layer is not { TakesTouches: false });

    /// <summary>Set by what only keeps touches from others.</summary>
    protected virtual bool TakesTouchesWhileLeaving => false;

    private ITouchLayer? Layer => Object.GetAbove<ITouchLayer>();

    protected CustomCollider Collider => _collider ??= CustomCollider.Of(Object);

    public void SetRaycastable(bool isRaycastable) => _isRaycastable = isRaycastable;

    public bool IsIntersectsRay(Ray ray) => Collider.IntersectRay(ray);

    /// <summary>Whether it is a kind of button that may still be touched: its object carries such a component.</summary>
    public bool Is(Type kind)
    {
        foreach (var component in Object.Components)
            if (kind.IsInstanceOfType(component))
                return true;
        return false;
    }

    /// <summary>The highest order sorts first.</summary>
    public int CompareTo(UITouchableElement? other) => other is null ? -1 : other.OrderOnScreen.CompareTo(OrderOnScreen);

    public abstract void OnTouchDown(Vector2 position);

    public abstract void OnTouchUp(Vector2 position);

    public abstract void OnTouchCancel(Vector2 position);

    protected override void OnCreated() => SignalBus.Get<UITouchableElementIsCreatedSignal>().Invoke(this);

    protected override void OnDestroyed() => SignalBus.Get<UITouchableElementIsDestroyedSignal>().Invoke(this);
}
