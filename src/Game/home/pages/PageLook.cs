using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Pages;

/// <summary>What the pages beside home are made of.</summary>
public static class PageLook
{
    public const float TitleY = 8.54f;

    /// <summary>Below the title, and above the bar with the tabs: the room for what the page shows.</summary>
    public const float ContentTop = 7.3f, ContentEnd = -7.2f;

    private const float AwningHeight = 1.8f; // half way down its scallops
    private const float AwningStripes = 9.6f; // a whole number of them, so that they go on in a wide window

    /// <summary>A painted wall with a title and one column that begins below it.</summary>
    public static GameObject Create(string title, UIElement content) => Wall().Add(
        new GameObject("Title").At(0, TitleY).With(Plate(title)), FromTop(content, ContentTop));

    /// <summary>Painted tiles in the evening sun, as large as the window.</summary>
    /// <param name="isMirrored">For what lies beyond the last page: there the light goes on without a seam.</param>
    public static GameObject Wall(bool isMirrored = false)
    {
        var sun = Picture("scene/sunlight", ViewUtils.Portrait.X);
        sun.SpriteRenderer.FlipX = isMirrored;
        return new GameObject("Page").Add(Filling(Tiled("scene/wall-tile", ViewUtils.Portrait.X, ViewUtils.Portrait.Y)), Filling(sun));
    }

    /// <summary>Coins and lives, at the same place as at home.</summary>
    public static GameObject Counters()
    {
        var lives = CurrencyCounters.Lives().Object;
        lives.Get<Button>()!.RaycastOrder = AwningCloth.OrderAbove;
        return new GameObject("Counters").At(0, CurrencyCounters.Y).Add(
            CurrencyCounters.Coins().Object.At(CurrencyCounters.CoinsAtHomeX, 0), lives.At(CurrencyCounters.LivesAtHomeX, 0));
    }

    /// <summary>Keeps its upper edge at this height, whatever its size becomes.</summary>
    public static GameObject FromTop(UIElement content, float top)
    {
        var column = new GameObject("From the top").At(0, top).With(content).Add(new TopKeeper { Content = content });
        column.Arrange();
        return column.Object;
    }

    /// <summary>Shades the top of the store, up to the window's upper edge; what scrolls goes on below it, and can't be pressed there.</summary>
    public static GameObject Awning()
    {
        var art = Art.Get("scene/awning");
        float pixels = art.Width / art.Size.X;
        var stripes = Part(art.Height, art.Size.Y);
        var above = Part(2, ViewUtils.Portrait.Y);
        return new GameObject("Awning").At(0, ViewUtils.Portrait.Y / 2).Add(
            Hung(above).Object.At(0, above.Size.Y / 2), Hung(stripes).Object.At(0, -stripes.Size.Y / 2),
            new GameObject("Cloth").At(0, ViewUtils.Portrait.Y / 2 - AwningHeight).With(new BoxCollider2D { Size = ViewUtils.Portrait })
                .With(new AwningCloth()));

        Sprite Part(int height, float size) => new("awning", art.Page, art.X, art.Y, (int)(AwningStripes * pixels), height)
        {
            Size = new Vector2(AwningStripes, size),
        };

        static Image Hung(Sprite part) => Filling(Tiled(part, ViewUtils.Portrait.X, part.Size.Y), isHigh: false);
    }

    private sealed class TopKeeper : UIElement, ILayout
    {
        public required UIElement Content { get; init; }

        public override Vector2 Size => Content.Size;

        public void Arrange() => Content.Transform.LocalPosition = new Vector3(0, -Content.Size.Y / 2, 0);
    }
}
