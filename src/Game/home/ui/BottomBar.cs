using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.UI;

/// <summary>The bar below all pages. The tab of the present page stands out of it.</summary>
public static class BottomBar
{
    public const float Top = -7.56f;

    private const float TabTop = -7.4f;
    private const float TabHeight = 8; // as far as the highest window shows

    public static GameObject Create() => new GameObject("Bottom bar").With(new SortingGroup { Layer = Layers.Bars }).Add(
        Kit.BottomBar(Top),
        Kit.Sliced("ui/nav-tab", 2.4f, TabHeight).Object.At(0, TabTop - TabHeight / 2),
        Kit.Icon("icons/nav-home", 1.45f).Object.At(0, -8.25f),
        Kit.Text("Home", new TextLook(0.5f, TextLook.Outlined(0xFFFFFF, 0xA2480F))).Object.At(0, -9.2f));
}
