using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>The items of the board in play by their instance numbers.</summary>
public sealed class BoardItemDictionary
{
    private readonly Dictionary<int, IBoardItem> _items = [];

    public IBoardItem? GetBoardItem(int instanceId) => _items.GetValueOrDefault(instanceId);

    public void AddBoardItem(int instanceId, IBoardItem boardItem) => _items[instanceId] = boardItem;

    public bool Remove(int instanceId) => _items.Remove(instanceId);
}
