using System.Numerics;
using Engine.Content;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>A picture; as large as it is drawn.</summary>
public sealed class Image : UIElement
{
    private SpriteRenderer? _renderer;

    public SpriteRenderer SpriteRenderer => _renderer ??= Object.Get<SpriteRenderer>()!;

    public override Vector2 Size => SpriteRenderer.Size ?? SpriteRenderer.Sprite?.Size ?? default;

    /// <summary>Exchanging it keeps the drawn size.</summary>
    public Sprite? Sprite
    {
        get => SpriteRenderer.Sprite;
        set
        {
            SpriteRenderer.Size = Size;
            SpriteRenderer.Sprite = value;
        }
    }

    /// <summary>Multiplies the present size.</summary>
    public void Scale(Vector3 ratio)
    {
        SpriteRenderer.Size = Size * new Vector2(ratio.X, ratio.Y);
        SizeChanged();
    }
}
