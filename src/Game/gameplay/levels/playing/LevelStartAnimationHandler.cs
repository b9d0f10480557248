using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>What the board does by itself when play begins.</summary>
public sealed class LevelStartAnimationHandler(CellGrid cellGrid)
{
    /// <summary>Doors open where somebody is inside.</summary>
    public void PlayTunnelsOpenAnimation()
    {
        foreach (var cell in cellGrid)
            if (cell.BoardItem?.GetComponent<ITunnelMouth>()?.GetCarCountInside() > 0)
                cell.BoardItem.GetComponent<TunnelDoorAnimationComponent>()?.PlayOpenTunnelAnimation();
    }
}
