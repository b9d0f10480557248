namespace LevelFormat;

/// <summary>A place on a board: columns from the left, rows upward from the exit row.</summary>
public readonly record struct Place(int X, int Y);

public abstract record Item;

/// <param name="Colour">The place of the colour's letter in <see cref="Colours.Letters"/>.</param>
/// <param name="Key">The curtain that the car's key opens; 0 for a car without a key.</param>
public sealed record Car(int Colour, int Key = 0) : Item;

public sealed record Wall : Item;

/// <summary>A question-mark box with a car in it.</summary>
public sealed record Box(int Colour) : Item;

/// <param name="Corner">The block's lower left cell.</param>
/// <param name="Layers">What rises, the first layer first: rows from the bottom, cars and boxes, or nothing.</param>
public sealed record Elevator(Place Corner, int Width, int Height, IReadOnlyList<Item?[]> Layers)
{
    public Place PlaceOf(int index) => new(Corner.X + index % Width, Corner.Y + index / Width);
}

public sealed class Board(string seed, int width, int height)
{
    /// <summary>The board's name, and the name of its level file.</summary>
    public string Seed { get; set; } = seed;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public Item?[] Items { get; } = new Item?[width * height];

    public List<Elevator> Elevators { get; } = [];

    /// <summary>What its maker wants to say about it.</summary>
    public string Note { get; set; } = "";

    public Item? this[int x, int y]
    {
        get => Items[y * Width + x];
        set => Items[y * Width + x] = value;
    }

    public bool Contains(Place place) => place.X >= 0 && place.X < Width && place.Y >= 0 && place.Y < Height;

    /// <summary>The cells under a tunnel's curtain, the uppermost first. It hangs down, wherever the tunnel's exit is.</summary>
    public static IEnumerable<Place> Covered(Place tunnel, Tunnel item)
    {
        for (int i = 1; i <= (item.Curtain?.Length ?? 0); i++)
            yield return new(tunnel.X, tunnel.Y - i);
    }

    /// <summary>The colours of all cars that will ever be on the board.</summary>
    public IEnumerable<int> AllColours() =>
        Items.Concat(Elevators.SelectMany(elevator => elevator.Layers).SelectMany(layer => layer)).SelectMany(item => item switch
        {
            Car car => [car.Colour],
            Box box => [box.Colour],
            Feeder feeder => feeder.Queue,
            _ => Enumerable.Empty<int>(),
        });
}
