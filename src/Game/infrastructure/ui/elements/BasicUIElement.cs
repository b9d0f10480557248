using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>An element that only takes room.</summary>
public sealed class BasicUIElement(Vector2 size) : UIElement
{
    private Vector2 _size = size;

    public override Vector2 Size => _size;

    public void Resize(Vector2 size)
    {
        _size = size;
        SizeChanged();
    }
}
