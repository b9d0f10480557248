/*
 * Keeps one pool for each kind of item and leaves cars to a second factory that pools them by
 * colour. Initialize has to run before the first Get, because the pools don't exist until then and
 * looking one up throws.
 */
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Hands out board items by kind, and cars by colour. Recycling an item brings it back here.</summary>
public sealed class BoardItemFactory(
    BoardItemFactoryServices services,
    IReadOnlyDictionary<BoardItemType, BoardItemMono> templates,
    IReadOnlyDictionary<BasicCarType, BoardItemMono> carTemplates) : IInitializable
{
    private readonly Dictionary<BoardItemType, BoardItemPool> _pools = [];
    private readonly BasicCarBoardItemFactory _basicCarBoardItemFactory = new(services, carTemplates);

    public void Initialize()
    {
        foreach (var (type, template) in templates)
            _pools[type] = new BoardItemPool((int)type, template, services);
        _basicCarBoardItemFactory.Initialize();
    }

    public IBoardItem Get(BoardItemType type) => _pools[type].Get();

    /// <summary>
    /// Null when the item is not a T; a kind without a template still throws.
    /// </summary>
    public T? GetBoardItem<T>(BoardItemType type) where T : class, IBoardItem => Get(type) as T;

    public BasicCarBoardItem GetBasicCar(BasicCarType basicCarType) => (BasicCarBoardItem)_basicCarBoardItemFactory.Get(basicCarType);
}
