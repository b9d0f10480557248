using System.Numerics;
using Engine.Content;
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

/// <summary>One colour from the view's upper edge up to the window's, above what covers the edge itself.</summary>
public sealed class FillsAbove : Component, IScalable
{
    private const float Overlap = 0.1f;

    private readonly Image _area = Kit.Sliced("ui/white", 1, Overlap);

    public bool IsScalable => true;

    public Color Color
    {
        init => _area.SpriteRenderer.Color = value;
    }

    public void Scale(Vector3 scaleRatio)
    {
        var size = new Vector2(Kit.View.X * scaleRatio.X, (scaleRatio.Y - 1) * Kit.View.Y / 2 + Overlap);
        _area.SpriteRenderer.Size = size;
        _area.Object.At(0, size.Y / 2 - Overlap);
    }

    protected override void OnCreated() => Object.Add(_area.Object);
}

/// <summary>Is there only while the window is so many times wider than the view: what nobody sees need not be loaded.</summary>
public sealed class WideWindowOnly(float widerThan) : Component, IScalable
{
    public bool IsScalable => true;

    public void Scale(Vector3 scaleRatio) => Object.SetActive(scaleRatio.X > widerThan);
}

/// <summary>
/// Goes on with a picture, mirrored, as far as the window is larger: to the sides as it is, as a coast goes on; up and down with its last
/// strip, stretched, which skies and floors bear.
/// </summary>
internal sealed class PictureGoesOn : Component, IScalable
{
    private const float Strip = 0.5f;

    // Pictures that move need a little more than the window shows.
    private const float Overlap = 0.02f, More = 0.5f;

    public required Sprite Picture { get; init; }

    public required Vector2 PictureSize { get; init; }

    /// <summary>Towards the edge.</summary>
    public required Vector2 Side { get; init; }

    /// <summary>How much of what the window has more lies on this side.</summary>
    public float Share { get; init; } = 0.5f;

    public bool IsScalable => true;

    public void Scale(Vector3 scaleRatio)
    {
        var missing = Vector2.Max(Vector2.Zero, (Kit.View * new Vector2(scaleRatio.X, scaleRatio.Y) - PictureSize) * Share) + new Vector2(More);
        bool isSideways = Side.X != 0;
        var size = isSideways ? PictureSize with { X = Math.Min(missing.X, PictureSize.X) } : PictureSize with { Y = missing.Y };
        var part = isSideways ? size / PictureSize : new Vector2(1, Strip / PictureSize.Y);
        var pixels = new Vector2(Picture.Width, Picture.Height);
        var cut = Vector2.Min(pixels, new Vector2(MathF.Ceiling(pixels.X * part.X), MathF.Ceiling(pixels.Y * part.Y)));
        // Pictures begin at their upper left.
        var from = new Vector2(Side.X > 0 ? pixels.X - cut.X : 0, Side.Y < 0 ? pixels.Y - cut.Y : 0);
        Object.Get<SpriteRenderer>()!.Sprite = new Sprite("goes on", Picture.Page, Picture.X + (int)from.X, Picture.Y + (int)from.Y, (int)cut.X, (int)cut.Y)
        {
            Size = size,
        };
        Transform.LocalPosition = new Vector3(Side * ((PictureSize + size) / 2 - new Vector2(Overlap)), 0);
    }
}
