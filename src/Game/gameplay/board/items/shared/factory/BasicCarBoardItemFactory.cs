using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Hands out cars by colour.</summary>
internal sealed class BasicCarBoardItemFactory(
    BoardItemFactoryServices services, IReadOnlyDictionary<BasicCarType, BoardItemMono> templates) : IInitializable
{
    /// <summary>Cars of each colour that are ready before the first board.</summary>
    private const int CarsAtStart = 9;

    private readonly Dictionary<BasicCarType, BoardItemPool> _pools = [];

    public void Initialize()
    {
        foreach (var (color, template) in templates)
            _pools[color] = new BoardItemPool((int)BoardItemType.BasicCar, template, services, CarsAtStart);
    }

    public IBoardItem Get(BasicCarType basicCarType) => _pools[basicCarType].Get();
}
