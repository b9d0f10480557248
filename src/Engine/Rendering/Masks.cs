using System.Numerics;
using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What stands below this object is seen only where one of the <see cref="SpriteMask"/>s below it is.</summary>
public sealed class MaskGroup : Component;

/// <summary>A window for its <see cref="MaskGroup"/>, as wide as its sprite is more than half opaque. May move and scale.</summary>
public sealed class SpriteMask : Component
{
    public Sprite? Sprite { get; set; }

    /// <summary>Stretches the sprite by its slices; null: the sprite's own size.</summary>
    public Vector2? Size { get; set; }
}
