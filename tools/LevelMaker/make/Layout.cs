using LevelFormat;

namespace LevelMaker.Make;

/// <summary>A board without colours: each car's colour is the number of its spot instead.</summary>
/// <param name="Spots">All cars that will ever be on the board, twins together.</param>
internal sealed record Layout(Board Template, IReadOnlyList<Spot> Spots)
{
    private readonly (int Cell, int Spot)[] _seen =
        [.. Template.Items.Select((item, cell) => (Cell: cell, Spot: item is Car car ? car.Colour : -1)).Where(entry => entry.Spot >= 0)];

    private readonly sbyte[] _blank =
        [.. Template.Items.Select(item => item switch { Box => Look.Box, null or Car => Look.Nothing, _ => Look.Hedge })];

    /// <summary>A finished board without its colours, and these.</summary>
    public static (Layout Layout, int[] Colours) Of(Board board)
    {
        var (spots, colours) = (new List<Spot>(), new List<int>());
        var template = new Board("", board.Width, board.Height);
        for (int i = 0; i < board.Items.Length; i++)
            template.Items[i] = Blank(board.Items[i]);
        template.Elevators.AddRange(board.Elevators.Select(elevator =>
            elevator with { Layers = [.. elevator.Layers.Select(layer => layer.Select(Below).ToArray())] }));
        return (new(template, spots), [.. colours]);

        Item? Below(Item? item) => item is Car car ? car with { Colour = Spot(car.Colour, true) } : Blank(item);

        Item? Blank(Item? item) => item switch
        {
            Car car => car with { Colour = Spot(car.Colour, false) },
            Box box => box with { Colour = Spot(box.Colour, true) },
            Feeder feeder => feeder with { Queue = [.. feeder.Queue.Select(colour => Spot(colour, true))] },
            _ => item,
        };

        int Spot(int colour, bool hidden)
        {
            spots.Add(new(-1, 1, hidden));
            colours.Add(colour);
            return colours.Count - 1;
        }
    }

    /// <summary>How much of it would stand in visible lines with these colours.</summary>
    public double Lines(ReadOnlySpan<int> colours)
    {
        Span<sbyte> picture = stackalloc sbyte[64];
        _blank.CopyTo(picture);
        foreach (var (cell, spot) in _seen)
            picture[cell] = (sbyte)colours[spot];
        return Look.Lines(picture[.._blank.Length], Template.Width);
    }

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

/// <summary>Cars that always have one colour: a car, or two that mirror each other.</summary>
/// <param name="Line">The line of the pattern that it belongs to.</param>
/// <param name="Hidden">Nobody sees its colour at first, so it may be any.</param>
internal readonly record struct Spot(int Line, int Cars, bool Hidden);
