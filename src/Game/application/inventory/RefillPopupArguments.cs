using Modules.Infrastructure;

namespace Modules.Contexts.Application.Inventory;

/// <summary>Where the player was when lives ran out.</summary>
public enum RefillPopUpOpenReason
{
    None = 0,
    LobbyPlayButton = 1,
    TryAgainPopup = 2,
    LobbyHeartIcon = 3,
    StoreClosed = 4,
}

public sealed class RefillPopupArguments : PopUpArguments
{
    [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    public RefillPopupArguments(RefillPopUpOpenReason reason) => (Name, RefillPopUpOpenReason) = ("RefillPopUp", reason);

    public RefillPopUpOpenReason RefillPopUpOpenReason { get; }
}
