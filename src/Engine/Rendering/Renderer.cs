using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Something that is seen. It is drawn while it is enabled on an active object.</summary>
public abstract class Renderer : Component
{
    public int Layer { get; set; } = Layers.Board;

    public int Order { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>The alpha of <see cref="Color"/>.</summary>
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Hides it and leaves everything else as it is.</summary>
    public bool IsVisible { get; set; } = true;

    /// <summary>The part of the object's own plane outside of which nothing is seen of it; null if that isn't known at once.</summary>
    internal virtual Area? Extent => null;

    /// <summary>The pictures that it shows, as far as they are known ahead.</summary>
    internal virtual IEnumerable<ITexture> Textures => [];

    /// <summary>Adds what is seen of it to the frame.</summary>
    internal abstract void Draw(DrawList list);
}
