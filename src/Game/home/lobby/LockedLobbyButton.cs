using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Lobby;

/// <summary>Stands in a button's place until the player has reached its level, and says so when it is pressed.</summary>
public sealed class LockedLobbyButton : Component
{
    private int _firstLevelToShow;

    public required CounterView UnlockLevelText { get; init; }

    public string UnlockText { get; init; } = "Level";

    public static LockedLobbyButton Create()
    {
        LockedLobbyButton locked = null!;
        var line = LobbyButton.Line("");
        var tile = Kit.Sliced("ui/tile-locked", 1.5f, 1.45f).With(Kit.Icon("icons/padlock", 0.95f), 0, 0.08f).With(line, 0, LobbyButton.LineY);
        locked = new LockedLobbyButton { UnlockLevelText = line };
        new GameObject("Locked").With(Kit.PictureButton(tile, locked.Explain)).Add(locked).Deactivate();
        return locked;
    }

    public void Activate(int firstLevelToShow)
    {
        _firstLevelToShow = firstLevelToShow;
        UnlockLevelText.Text = string.Create(CultureInfo.InvariantCulture, $"{UnlockText} {firstLevelToShow}");
        Object.SetActive(true);
    }

    public void Deactivate() => Object.SetActive(false);

    /// <summary>Between the columns, where it covers no other button.</summary>
    private void Explain() => SignalBus.Get<ShowCustomWarningTextSignal>().Invoke(
        string.Create(CultureInfo.InvariantCulture, $"Unlock at Level {_firstLevelToShow}"), Vector3.Zero);
}
