using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Frees the cells that were kept empty below a curtain.</summary>
public static class BlastMechanicLevelTrafficController
{
    /// <summary>Those below curtains that are still closed stay.</summary>
    public static void RemoveMockBoardItems(CellGrid cellGrid)
    {
        foreach (var cell in cellGrid)
            if (cell.BoardItem is MagnetMockBoardItem { IsBlocked: false } placeholder)
            {
                cell.BoardItem = null;
                placeholder.ExitFromBoard();
            }
    }
}
