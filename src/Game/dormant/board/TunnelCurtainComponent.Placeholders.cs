using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Holds the empty cells below a closed curtain, for rules that look at items alone.</summary>
public sealed partial class TunnelCurtainComponent
{
    public void FillEmptyCellsWithMockBoardItem()
    {
        foreach (var cell in _cells)
        {
            cell.IsBlockedByCurtain = true;
            if (cell.BoardItem is not null)
                continue;
            var placeholder = new MagnetMockBoardItem(cell);
            placeholder.Block();
            cell.BoardItem = placeholder;
        }
    }
}
