using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure;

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
