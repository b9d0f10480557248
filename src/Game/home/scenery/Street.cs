using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Scenery;

/// <summary>The hill town behind the home page: late afternoon, clouds on their way, cars that nap or look around.</summary>
public static class Street
{
    private const float HalfWidthOfWide = 18.4f;

    // Its outer ends without sun and road: there and back again they make a coast without end.
    private const float LeftEnd = 11, RightEnd = 5, Reach = 45;
    private const float Overlap = 0.02f;
    private const float SeaY = 0.5f;

    /// <summary>A high window shows more sky, a wide one more of the coast.</summary>
    public static GameObject Create() => new GameObject("Street").With(new LowerEdgeKeeper()).Add(
        Sky(),
        FarCoast(-1, LeftEnd),
        FarCoast(1, RightEnd),
        new GameObject("Coast").With(new WideWindowOnly(1.01f)).With(Kit.Picture("scene/bay-wide")),
        Kit.Picture("scene/poster-bay", Kit.View.X),
        SceneryParts.Glitter(-3.4f, SeaY, 2, 1.6f),
        new GameObject("More sea").With(new WideWindowOnly(1.2f)).Add(SceneryParts.Glitter(-11, SeaY, 5.4f, 4), SceneryParts.Glitter(16.4f, SeaY, 2, 1.2f)),
        SceneryParts.Clouds(4.8f),
        SceneryParts.Cars());

    private static GameObject Sky()
    {
        var top = Kit.Sliced("ui/white", Kit.View.X, Kit.View.Y);
        top.SpriteRenderer.Color = Color.Hex(0x3550A8); // the upper end of the picture
        return new GameObject("Sky").Add(
            Kit.Filling(top, isHigh: false).Object.At(0, 2 * Kit.View.Y - Overlap),
            Kit.Filling(Kit.Picture("scene/sky-high", Kit.View.X), isHigh: false).Object.At(0, Kit.View.Y - Overlap));
    }

    private static GameObject FarCoast(int side, float width)
    {
        var wide = Art.Get("scene/bay-wide");
        float pixels = wide.Width / wide.Size.X;
        int cut = (int)(width * pixels);
        var end = new Sprite("far coast", wide.Page, side < 0 ? wide.X : wide.X + wide.Width - cut, wide.Y, cut, wide.Height)
        {
            Size = wide.Size with { X = width },
        };
        var coast = new GameObject("Far coast").With(new WideWindowOnly(2 * HalfWidthOfWide / Kit.View.X));
        for (int i = 0; i * width < Reach; i++)
        {
            var picture = Kit.Picture(end);
            picture.SpriteRenderer.FlipX = i % 2 == 0;
            coast.Add(picture.Object.At(side * (HalfWidthOfWide + (i + 0.5f) * width - (i + 1) * Overlap), 0));
        }

        return coast;
    }
}
