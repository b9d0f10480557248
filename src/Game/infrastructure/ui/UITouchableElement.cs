using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>A piece of interface that stands in the world.</summary>
public abstract class UIElement : Component
{
    public abstract Vector2 Size { get; }
}

/// <summary>Anything on a screen that a finger can press.</summary>
public abstract class UITouchableElement : UIElement
{
    public abstract void OnTouchDown(Vector2 position);

    public abstract void OnTouchUp(Vector2 position);

    public abstract void OnTouchCancel(Vector2 position);
}
