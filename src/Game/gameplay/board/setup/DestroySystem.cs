using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.Board;

public sealed class DestroySystem(BoardItemDictionary boardItemDictionary, ILevelTraffic levelTraffic) : IDestroySystem
{
    public void Destroy(IBoardItem boardItem)
    {
        if (!boardItemDictionary.Remove(boardItem.InstanceId))
            return;
        levelTraffic.ForceStopBoardItem(boardItem);
        boardItem.Recycle();
    }

    public void Destroy(List<IBoardItem> boardItems)
    {
        foreach (var boardItem in boardItems)
            Destroy(boardItem);
    }

    public List<IBoardItem> GetBoardItems() => [.. boardItemDictionary.BoardItems.Values];

    public void Dispose()
    {
        Destroy(GetBoardItems());
        boardItemDictionary.Dispose();
    }
}
