using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

public sealed class StuckPopupArguments(LevelWinLoseReason reason) : PopUpArguments
{
    public LevelWinLoseReason Reason { get; } = reason;
}

public sealed class LevelCongratsPopupArguments : PopUpArguments
{
    /// <summary>Coins are paid, so the pop-up that shows them follows.</summary>
    public bool ShouldShowWinPopup { get; init; }

    /// <summary>Of the level that was won: the player already stands on the next one.</summary>
    public LevelDifficultyType Difficulty { get; init; }
}
