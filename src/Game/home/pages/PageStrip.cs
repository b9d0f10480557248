using System.Numerics;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Pages;

/// <summary>Puts the five pages and the bar below them together.</summary>
public static class PageStrip
{
    private const float BarTop = -7.6f;
    private const float TabWidth = 2.16f;
    private const float IconY = -8.62f;

    // Lists end above the bar, but a careless finger is not stopped by that.
    private const int BarOrder = 1;

    private static readonly (string Icon, string Name)[] Tabs =
    [
        ("icons/nav-shop", "Store"), ("icons/nav-leaderboard", "Ranks"), ("icons/nav-home", "Home"), ("icons/nav-journey", "Journey"),
        ("icons/nav-settings", "Settings"),
    ];

    /// <param name="pages">In the order of <see cref="PageType"/>.</param>
    public static GameObject Create(SwipePageController[] pages, NavigationManager bar)
    {
        var strip = new SwipePageManager
        {
            Pages = pages,
            Beyond =
            [
                Page("Before the store", () => PageLook.Wall(isMirrored: true).Add(PageLook.Awning())),
                Page("After the settings", () => PageLook.Wall(isMirrored: true)),
            ],
        };
        var node = new GameObject("Pages").With(new BoxCollider2D { Size = new Vector2(1000) }).With(strip)
            .With(new SwipeMenuManager { SwipePageManager = strip, NavigationManager = bar });
        foreach (var page in strip.All)
            node.Add(page);
        return node;
    }

    /// <summary>All but home cover what reaches into them from their neighbour: its picture goes on beyond the window.</summary>
    public static SwipePageController Page(string name, Func<GameObject>? content) => new GameObject(name)
        .With(new SortingGroup { Layer = Layers.Flat, Order = content is null ? 0 : 1 })
        .Add(new SwipePageController { PageName = name, Content = content });

    public static NavigationManager Bar()
    {
        var tabs = Array.ConvertAll(Tabs, tab => Tab(tab.Icon, tab.Name));
        var bar = new NavigationManager { Tabs = tabs };
        var node = new GameObject("Bottom bar").With(new SortingGroup { Layer = Layers.Bars }).With(bar).Add(
            new GameObject("Blocker").At(0, BarTop - 5).With(new BoxCollider2D { Size = new Vector2(1000, 10) })
                .With(new UITouchBlockerElement { RaycastOrder = BarOrder }),
            Kit.BottomBar(BarTop));
        for (int i = 0; i < tabs.Length; i++)
            node.Add(tabs[i].Button.Object.At((i - 2) * TabWidth, IconY));
        return bar;
    }

    private static HomeTab Tab(string picture, string name)
    {
        const float Height = 2.6f; // reaches below the window, so that it can hop
        var active = new GameObject("Chosen").Add(
            Kit.Sliced("ui/nav-tab", 2.36f, Height).Object.At(0, BarTop + 0.24f - Height / 2 - IconY),
            Kit.Text(name, new TextLook(0.5f, TextLook.Outlined(0xFFF9E6, 0x9C3F12)), 2.1f).Object.At(0, -0.56f));
        var icon = new GameObject("Icon").With(Kit.Icon(picture, 1.16f));
        var corner = new GameObject("Corner").At(0.56f, 0.46f);
        var lift = new GameObject("Lift").Add(icon, corner);
        var face = new GameObject("Face").Add(active, lift);
        var button = new Button { RaycastOrder = BarOrder + 1, Face = face };
        new GameObject(name).With(new BoxCollider2D { Size = new Vector2(TabWidth, 2) }).Add(face).Add(button);
        return new HomeTab(button, active, lift, icon, corner);
    }
}
