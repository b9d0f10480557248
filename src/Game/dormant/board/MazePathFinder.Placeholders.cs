using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

public sealed partial class MazePathFinder
{
    /// <summary>After the curtains have closed.</summary>
    public void BlockCurtainCells() => ForEachItem<TunnelCurtainComponent>(static (curtain, _) => curtain.FillEmptyCellsWithMockBoardItem());
}
