using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>The view that every screen is made for. Wider and taller windows show more scenery around it.</summary>
    public static readonly Vector2 View = new(10.8f, 19.2f);

    /// <summary>Darkens the whole window behind a pop-up.</summary>
    public static Image Dimmer() => Filling(Sprite(Art.Get("scene/dimmer"), View, SpriteMode.Simple));

    /// <summary>Makes a picture grow with the window, so that it always fills what it filled in the view.</summary>
    public static Image Filling(Image picture, bool isWide = true, bool isHigh = true)
    {
        picture.Object.Add(new TiledSpriteScaler { ScaleX = isWide, ScaleY = isHigh });
        return picture;
    }

    /// <summary>Keeps every touch from what lies below, over the whole window.</summary>
    public static UITouchBlockerElement Blocker() =>
        new GameObject("Blocker").With(new BoxCollider2D { Size = new Vector2(1000) }).Add(new UITouchBlockerElement());
}
