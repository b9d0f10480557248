using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The items of all boards that are there, by their instance numbers.</summary>
public sealed class BoardItemDictionary
{
    private readonly Dictionary<int, IBoardItem> _boardItems = [];

    public IReadOnlyDictionary<int, IBoardItem> BoardItems => _boardItems;

    public IBoardItem? GetBoardItem(int instanceId) => _boardItems.GetValueOrDefault(instanceId);

    public void AddBoardItem(int instanceId, IBoardItem boardItem) => _boardItems.TryAdd(instanceId, boardItem);

    public bool Remove(int instanceId) => _boardItems.Remove(instanceId);

    public void Dispose() => _boardItems.Clear();
}
