using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Plants hedges in a board that is too open to be hard: here and there three cars in a row, and their mirror image, make room for one.</summary>
internal static class Hedging
{
    private const int MostRows = 4;
    private const int FewestCars = 30;

    /// <returns>Null when nothing was planted, or when cars would be shut in.</returns>
    public static Board? Of(Board board, ref Dice dice)
    {
        var hedged = Copy(board);
        bool mirrored = Look.Mirrored(board) > 0.9;
        int rows = 1 + dice.Below(MostRows);
        for (int trial = 0; trial < 60 && rows > 0; trial++)
        {
            bool across = dice.Below(2) == 0;
            var start = new Place(dice.Below(board.Width), 1 + dice.Below(board.Height - 1));
            Place[] row = [.. Enumerable.Range(0, 3).Select(i => across ? start with { X = start.X + i } : start with { Y = start.Y + i })];
            if (mirrored)
                row = [.. row.Concat(row.Select(place => place with { X = board.Width - 1 - place.X })).Distinct()];
            if (row.Length % 3 != 0 || !row.All(place => board.Contains(place) && hedged[place.X, place.Y] is Car { Key: 0 } && !IsNeeded(board, place))
                || row.Select(place => ((Car)hedged[place.X, place.Y]!).Colour).GroupBy(colour => colour).Any(colour => colour.Count() % 3 != 0))
                continue;
            foreach (var place in row)
                hedged[place.X, place.Y] = new Wall();
            rows--;
        }

        int cars = hedged.AllColours().Count();
        return cars >= FewestCars && cars < board.AllColours().Count() && Measure.AlwaysEmpties(new(hedged), 10, dice.Next()) ? hedged : null;
    }

    /// <summary>Whether cars come out here.</summary>
    private static bool IsNeeded(Board board, Place place)
    {
        for (int i = 0; i < board.Items.Length; i++)
            if (board.Items[i] is Feeder feeder && (feeder.Exit == place
                || (feeder is Tunnel tunnel && Board.Covered(new(i % board.Width, i / board.Width), tunnel).Contains(place))))
                return true;
        return board.Elevators.Exists(elevator => Enumerable.Range(0, elevator.Width * elevator.Height).Any(index => elevator.PlaceOf(index) == place));
    }

    private static Board Copy(Board board)
    {
        var copy = new Board(board.Seed, board.Width, board.Height);
        board.Items.CopyTo(copy.Items, 0);
        copy.Elevators.AddRange(board.Elevators);
        return copy;
    }
}
