using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Frees the cells that were kept empty below a curtain.</summary>
public sealed class BlastMechanicLevelTrafficController
{
    private CellGrid _cellGrid = null!;

    public void StartLevel(CellGrid cellGrid) => _cellGrid = cellGrid;

    /// <summary>Those below curtains that are still closed stay.</summary>
    public void RemoveMockBoardItems()
    {
        foreach (var cell in _cellGrid)
            if (cell.BoardItem is MagnetMockBoardItem { IsBlocked: false } placeholder)
            {
                cell.BoardItem = null;
                placeholder.ExitFromBoard();
            }
    }
}
