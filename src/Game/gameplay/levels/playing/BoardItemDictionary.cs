using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>The items of the board in play by their instance numbers.</summary>
public sealed class BoardItemDictionary : IService
{
    private Dictionary<int, IBoardItem> _boardItems = null!;

    public IReadOnlyDictionary<int, IBoardItem> BoardItems => _boardItems;

    public void Initialize() => _boardItems = [];

    public IBoardItem? GetBoardItem(int instanceId) => _boardItems.GetValueOrDefault(instanceId);

    public void AddBoardItem(int instanceId, IBoardItem boardItem) => _boardItems.TryAdd(instanceId, boardItem);

    public bool Remove(int instanceId) => _boardItems.Remove(instanceId);

    public void Dispose() => _boardItems.Clear();
}
