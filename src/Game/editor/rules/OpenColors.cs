using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.LevelEditor;

/// <summary>Cars whose colour is not chosen yet. Cars leave in threes, and these can be whatever is missing.</summary>
public static class OpenColors
{
    private const int Match = 3;
    private const int Seed = 12345;

    private static readonly BasicCarType[] Usual = [BasicCarType.Red, BasicCarType.Blue, BasicCarType.Yellow, BasicCarType.Green];

    public static bool CanLeaveInThrees(IReadOnlyDictionary<BasicCarType, int> amounts)
    {
        int missing = amounts.Where(color => color.Key != BasicCarType.Black).Sum(color => Missing(color.Value));
        int left = amounts.GetValueOrDefault(BasicCarType.Black) - missing;
        return left >= 0 && left % Match == 0;
    }

    /// <summary>
    /// Gives each open car of a board a colour, equal boards the same ones: first what other colours lack to threes, then threes of the
    /// colours that are there.
    /// </summary>
    /// <returns>How many there were.</returns>
    public static int Paint(LevelModel level)
    {
        var cars = level.CellGridModel.CellModels.SelectMany(cell => CarsIn(cell.BoardItemModel).Concat(CarsIn(cell.OverBoardItemModel))).ToList();
        var open = cars.FindAll(car => car.BasicCarType == BasicCarType.Black);
        var amounts = cars.Except(open).GroupBy(car => car.BasicCarType).OrderBy(color => color.Key).ToList();
        var colors = amounts.SelectMany(color => Enumerable.Repeat(color.Key, Missing(color.Count()))).Take(open.Count).ToList();
        var threes = amounts.Count > 0 ? amounts.Select(color => color.Key).ToArray() : Usual;
        for (int i = 0; colors.Count < open.Count; i++)
            colors.Add(threes[i / Match % threes.Length]);
        var mixed = colors.ToArray();
        new Random(Seed).Shuffle(mixed);
        for (int i = 0; i < mixed.Length; i++)
            open[i].BasicCarType = mixed[i];
        return open.Count;
    }

    private static int Missing(int cars) => (Match - cars % Match) % Match;

    private static IEnumerable<BasicCarBoardItemModel> CarsIn(BoardItemModel? item) => item switch
    {
        null => [],
        BasicCarBoardItemModel car => [car],
        _ => BlockerKinds.Inside(item).SelectMany(CarsIn),
    };
}
