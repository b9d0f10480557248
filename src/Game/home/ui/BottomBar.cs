using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.UI;

/// <summary>The bar below all pages. The tab of the present page stands out of it.</summary>
public static class BottomBar
{
    private const float Height = 2.2f;

    public static GameObject Create()
    {
        float middle = -Kit.View.Y / 2 + Height / 2 - 0.1f;
        var bar = Kit.Filling(Kit.Sliced("ui/bar", Kit.View.X, Height), isHigh: false);
        var tab = Kit.Picture("ui/nav-tab");
        return new GameObject("Bottom bar").At(0, middle).With(new SortingGroup { Layer = Layers.Bars }).Add(
            bar.Object,
            tab.Object.At(0, 0.1f),
            Kit.Icon("icons/nav-home", 1.45f).Object.At(0, 0.35f),
            Kit.Text("Home", new TextLook(0.5f, TextLook.Outlined(0xFFFFFF, 0xA2480F))).Object.At(0, -0.6f));
    }
}
