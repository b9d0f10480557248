using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Pages;

/// <summary>Keeps touches from what has scrolled below the awning. On a page of home the strip can still be pulled there.</summary>
public sealed class AwningCloth : UITouchableElement, IDraggable
{
    /// <summary>Of what stands on the awning and can be pressed.</summary>
    public const int OrderAbove = 2;

    public AwningCloth() => RaycastOrder = OrderAbove - 1;

    private SwipePageManager? Strip => Object.GetAbove<SwipePageManager>();

    public override void OnTouchDown(Vector2 position) => Strip?.OnTouchDown(position);

    public override void OnTouchUp(Vector2 position) => Strip?.OnTouchUp(position);

    public override void OnTouchCancel(Vector2 position) => Strip?.OnTouchCancel(position);

    public void OnDragStart(Vector2 position) => Strip?.OnDragStart(position);

    public void OnDrag(Vector2 position) => Strip?.OnDrag(position);

    public bool IsDragging() => Strip?.IsDragging() ?? false;
}
