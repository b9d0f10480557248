using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Fits itself to the window. The ratio is that of the window's view to the view the screens are made for.</summary>
public interface IScalable
{
    bool IsScalable { get; }

    /// <summary>Comes again at each resize, so it always starts from the original place or size.</summary>
    void Scale(Vector3 scaleRatio);
}

/// <summary>Stretches an element by its local scale.</summary>
public sealed class UIElementScaler : Component, IScalable
{
    private Vector3? _firstScale;

    public bool IsScalable { get; init; } = true;

    public bool ScaleX { get; init; }

    public bool ScaleY { get; init; }

    /// <summary>The element on its own object unless another is named.</summary>
    public UIElement? Element { get; init; }

    public void Scale(Vector3 scaleRatio)
    {
        var target = Element?.Transform ?? Transform;
        var first = _firstScale ??= target.LocalScale;
        target.LocalScale = new Vector3(ScaleX ? scaleRatio.X * first.X : first.X, ScaleY ? scaleRatio.Y * first.Y : first.Y, 0);
    }

    protected override void OnCreated() => _firstScale ??= (Element?.Transform ?? Transform).LocalScale;
}

/// <summary>Stretches a sprite by the size it is drawn in; its corners keep theirs.</summary>
public sealed class TiledSpriteScaler : Component, IScalable
{
    private Vector2? _originalSize;

    public bool IsScalable { get; init; } = true;

    public bool ScaleX { get; init; }

    public bool ScaleY { get; init; }

    private SpriteRenderer Sprite => Object.Get<SpriteRenderer>()!;

    private Vector2 OriginalSize => _originalSize ??= Sprite.Size ?? Sprite.Sprite!.Size;

    public void Scale(Vector3 scaleRatio)
    {
        var original = OriginalSize;
        Sprite.Size = new Vector2(ScaleX ? scaleRatio.X * original.X : original.X, ScaleY ? scaleRatio.Y * original.Y : original.Y);
    }

    protected override void OnCreated() => _ = OriginalSize;
}

/// <summary>Stays as far from the window's lower edge as it is from the view's, however high the window is.</summary>
public sealed class LowerEdgeKeeper : Component, IScalable
{
    private float? _y;

    public bool IsScalable => true;

    public void Scale(Vector3 scaleRatio)
    {
        var place = Transform.LocalPosition;
        float original = _y ??= place.Y;
        Transform.LocalPosition = place with { Y = original + (1 - scaleRatio.Y) * (Object.GetAbove<IUIRoot>()?.View ?? Kit.View).Y / 2 };
    }
}
