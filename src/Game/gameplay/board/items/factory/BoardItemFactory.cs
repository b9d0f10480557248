using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Hands out board items by kind, and cars by colour. Recycling an item brings it back here.</summary>
public sealed class BoardItemFactory(
    BoardItemFactoryServices services,
    IReadOnlyDictionary<BoardItemType, BoardItemMono> templates,
    IReadOnlyDictionary<BasicCarType, BoardItemMono> carTemplates) : IInitializable
{
    /// <summary>Cars of each colour that are ready before the first board.</summary>
    private const int CarsAtStart = 9;

    private readonly Dictionary<BoardItemType, BoardItemPool> _pools = [];
    private readonly Dictionary<BasicCarType, BoardItemPool> _carPools = [];

    public void Initialize()
    {
        foreach (var (type, template) in templates)
            _pools[type] = new BoardItemPool((int)type, template, services);
        foreach (var (color, template) in carTemplates)
            _carPools[color] = new BoardItemPool((int)BoardItemType.BasicCar, template, services, CarsAtStart);
    }

    public IBoardItem Get(BoardItemType type) => _pools[type].Get();

    public T? GetBoardItem<T>(BoardItemType type) where T : class, IBoardItem => Get(type) as T;

    public BasicCarBoardItem GetBasicCar(BasicCarType basicCarType) => (BasicCarBoardItem)_carPools[basicCarType].Get();
}
