using System.Diagnostics.CodeAnalysis;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

public sealed class StuckPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public StuckPopupArguments(LevelWinLoseReason reason) => (Name, Reason) = (nameof(StuckPopup), reason);

    public LevelWinLoseReason Reason { get; }
}

public sealed class TryAgainPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public TryAgainPopupArguments(TryAgainPopupOpenPlace openPlace) => (Name, OpenPlace) = (nameof(TryAgainPopup), openPlace);

    public TryAgainPopupOpenPlace OpenPlace { get; }
}

public sealed class LevelCongratsPopupArguments : PopUpArguments
{
    /// <summary>Coins are paid, so the pop-up that shows them follows.</summary>
    public bool ShouldShowWinPopup { get; init; }

    /// <summary>Of the level that was won: the player already stands on the next one.</summary>
    public LevelDifficultyType Difficulty { get; init; }
}

public sealed class LevelWinPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public LevelWinPopUpArguments(LevelDifficultyType difficulty) => (Name, Difficulty) = (nameof(LevelWinPopUp), difficulty);

    public LevelDifficultyType Difficulty { get; }
}
