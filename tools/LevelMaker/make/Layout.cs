using LevelFormat;

namespace LevelMaker.Make;

/// <summary>A board without colours: each car's colour is the number of its spot instead.</summary>
/// <param name="Spots">All cars that will ever be on the board, mirrored ones together.</param>
public sealed record Layout(Board Template, IReadOnlyList<Spot> Spots)
{
    public int Cars => Spots.Sum(spot => spot.Cars);

    /// <summary>The board with a colour for each spot.</summary>
    public Board Paint(int[] colours, string seed = "")
    {
        var board = new Board(seed, Template.Width, Template.Height);
        for (int i = 0; i < board.Items.Length; i++)
            board.Items[i] = Paint(Template.Items[i], colours);
        foreach (var elevator in Template.Elevators)
            board.Elevators.Add(elevator with { Layers = [.. elevator.Layers.Select(layer => layer.Select(item => Paint(item, colours)).ToArray())] });
        return board;
    }

    private static Item? Paint(Item? item, int[] colours) => item switch
    {
        Car car => car with { Colour = colours[car.Colour] },
        Box box => box with { Colour = colours[box.Colour] },
        Feeder feeder => feeder with { Queue = [.. feeder.Queue.Select(spot => colours[spot])] },
        _ => item,
    };
}

/// <summary>A car and its mirror image, or one car in the middle column.</summary>
/// <param name="X">Columns from the middle.</param>
public readonly record struct Spot(int X, double Y, int Cars);
