using Modules.Contexts.Application.Features;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Lobby;

/// <summary>Fills both columns of the home page, to see how it looks with everything that there may be.</summary>
public static class SampleButtons
{
    public static void Install(GameFeatures game) => game.Debug.Add(new DebugEntry("Home", "buttons", Show));

    private static void Show()
    {
        var columns = ((HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>()).LobbyButtons;
        columns.AddLeft(1, Sample("icons/hat", "1d 4h", Kit.Badge(5, isAlert: false)));
        columns.AddLeft(2, Sample("icons/cat-on-broom", "6h 20m"));
        columns.AddLeft(3, Sample("icons/cauldron", "3d", Kit.Badge("!")));
        columns.AddRight(1, Sample("icons/chest", "11h", Kit.Badge(2)));
        columns.AddRight(2, Sample("icons/canyon-steps", "Join!"));
        var locked = Sample("icons/trophy", "");
        columns.AddRight(3, locked);
        locked.Lock(30);
    }

    private static LobbyButton Sample(string icon, string text, UIElement? badge = null)
    {
        var button = new LobbyButton(icon, Kit.Icon(icon, 1.3f), () => { }) { Text = text, Badge = badge };
        button.Open();
        return button;
    }
}
