using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>The view that the current screens are made for. Wider and taller windows show more scenery around it.</summary>
    public static Vector2 View => ContextsContainer.CurrentContext?.Container.GetInstance<IUIRoot>()?.View ?? ViewUtils.Portrait;

    /// <summary>Darkens the whole window behind a pop-up.</summary>
    public static Image Dimmer() => Filling(Sprite(Art.Get("scene/dimmer"), View, SpriteMode.Simple));

    /// <summary>Makes a picture grow with the window, so that it always fills what it filled in the view.</summary>
    public static Image Filling(Image picture, bool isWide = true, bool isHigh = true)
    {
        picture.Object.Add(new TiledSpriteScaler { ScaleX = isWide, ScaleY = isHigh });
        return picture;
    }

    /// <summary>
    /// A picture of the whole view that fills windows of any size: in a wide one its twin "…-wide" shows beside it, if there is one, and
    /// beyond their edges they go on.
    /// </summary>
    /// <param name="isOnLowerEdge">It hangs below a <see cref="LowerEdgeKeeper"/>, so that all that a high window has more is sky.</param>
    public static GameObject Backdrop(string picture, bool isOnLowerEdge = false)
    {
        var main = Art.Get(picture);
        var backdrop = new GameObject("Backdrop");
        if (Art.TryGet(picture + "-wide", out var wide))
            backdrop.Add(new GameObject("Wide").With(new WideWindowOnly(1.001f))
                .Add(Beyond(wide, -Vector2.UnitX), Beyond(wide, Vector2.UnitX), Picture(wide, WidthIn(wide))));
        else
            backdrop.Add(Beyond(main, -Vector2.UnitX), Beyond(main, Vector2.UnitX));
        return backdrop.Add(Picture(main, WidthIn(main)).Object, Beyond(main, -Vector2.UnitY), Beyond(main, Vector2.UnitY, isOnLowerEdge ? 1 : 0.5f));
    }

    /// <summary>The bar at the lower edge of home and play, from this height up to the window's end, whatever its size.</summary>
    public static GameObject BottomBar(float top)
    {
        const float Height = 2.6f;
        var foot = Sliced("ui/white", View.X, View.Y);
        foot.SpriteRenderer.Color = Color.Hex(0x46337C); // the bar's own lower end
        return new GameObject("Bar").At(0, top - Height / 2).Add(
            Filling(foot, isHigh: false).Object.At(0, -(Height + View.Y) / 2 + 0.1f),
            Filling(Sliced("ui/bar", View.X, Height), isHigh: false));
    }

    private static float WidthIn(Sprite picture) => picture.Size.X * View.Y / picture.Size.Y;

    private static GameObject Beyond(Sprite picture, Vector2 side, float share = 0.5f) => new GameObject("Beyond")
        .With(new SpriteRenderer { Layer = Layers.Flat, FlipX = side.X != 0, FlipY = side.Y != 0 })
        .With(new PictureGoesOn { Picture = picture, PictureSize = new Vector2(WidthIn(picture), View.Y), Side = side, Share = share });

    /// <summary>Keeps every touch from what lies below, over the whole window.</summary>
    public static UITouchBlockerElement Blocker() =>
        new GameObject("Blocker").With(new BoxCollider2D { Size = new Vector2(1000) }).Add(new UITouchBlockerElement());
}
