using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Draws mirrored walls, sets the blockers and fills the rest with the wanted number of cars.</summary>
internal sealed class LayoutMaker
{
    private const int Width = 7;
    private const int Height = 8;
    private const int Middle = 3;

    /// <summary>Emptier boards look unfinished, unless cars still wait out of sight.</summary>
    private const int MostEmpty = 16;

    private readonly Board _board = new("", Width, Height);
    private readonly List<Spot> _spots = [];
    private readonly HashSet<Place> _filled = [];
    private Dice _dice;

    private LayoutMaker(Dice dice) => _dice = dice;

    /// <returns>Null when these walls don't go with the wish.</returns>
    public static Layout? Make(int cars, Blockers blockers, Dice dice)
    {
        var maker = new LayoutMaker(dice);
        maker.Walls();
        maker.Feeders(blockers);
        if (!maker.Fill(cars - blockers.HiddenCars, MostEmpty + 2 * blockers.HiddenCars))
            return null;
        maker.Elevator(blockers.ElevatorLayers);
        if (maker.LonelyWalls() > 2)
            return null;
        return maker.Boxes(blockers.Boxes) && maker.Keys(blockers.Curtains) ? new(maker._board, maker._spots) : null;
    }

    private void Walls()
    {
        var (top, bottom) = (Bands.All[_dice.Below(Bands.All.Length)], Bands.All[_dice.Below(Bands.All.Length)]);
        // A board that is the same from above and below looks most settled, so it comes often.
        if (_dice.Below(3) == 0)
            bottom = top;
        bool turned = _dice.Below(3) > 0;
        for (int row = 0; row < Height; row++)
        {
            string line = row < 4 ? top[row] : bottom[turned ? 7 - row : row - 4];
            for (int x = 0; x < Width; x++)
                if (line[Middle - Math.Abs(x - Middle)] == '#')
                    _board[x, Height - 1 - row] = new Wall();
        }
    }

    private void Feeders(Blockers blockers)
    {
        int column = blockers.Tunnels + blockers.Curtains == 1 ? Middle : _dice.Below(3);
        for (int i = 0; i < blockers.Tunnels; i++)
            Tunnel(i == 0 ? column : Width - 1 - column, blockers.TunnelCars, null);
        // Beside a tunnel a curtain takes the middle.
        if (blockers.Tunnels > 0 && blockers.Curtains > 0)
            column = Middle;
        for (int i = 0; i < blockers.Curtains; i++)
            Tunnel(i == 0 ? column : Width - 1 - column, Blockers.CarsBehindCurtain, new(blockers.CurtainLength, i + 1));
        for (int i = 0; i < blockers.Crossroads; i++)
        {
            int x = i == 0 ? 0 : Width - 1;
            _board[x, 1] = new Crossroad(new(x, 0), Queue(blockers.CrossroadCars, x, 1));
            Reserve(new(x, 0));
        }

        if (blockers.ElevatorLayers > 0)
            foreach (var place in ElevatorBlock)
                Reserve(place);
    }

    private void Tunnel(int x, int cars, Curtain? curtain)
    {
        _board[x, Height - 1] = new Tunnel(new(x, Height - 2), Queue(cars, x, Height), curtain);
        Reserve(new(x, Height - 2));
        for (int i = 1; i <= (curtain?.Length ?? 0); i++)
            Reserve(new(x, Height - 1 - i));
    }

    private int[] Queue(int cars, int x, int y) => [.. Enumerable.Range(0, cars).Select(i => NewSpot(x, y + i * 0.1, 1))];

    private static readonly Place[] ElevatorBlock = [new(2, 4), new(3, 4), new(4, 4), new(2, 5), new(3, 5), new(4, 5)];

    private void Elevator(int layers)
    {
        if (layers == 0)
            return;
        _board.Elevators.Add(new(ElevatorBlock[0], 3, 2, [.. Enumerable.Range(0, layers).Select(layer =>
        {
            var items = new Item?[6];
            for (int i = 0; i < 6; i += 3)
            {
                int pair = NewSpot(2, 4 + i / 3 + layer * 0.1, 2);
                (items[i], items[i + 1], items[i + 2]) = (new Car(pair), new Car(NewSpot(Middle, 4 + i / 3, 1)), new Car(pair));
            }

            return items;
        })]));
    }

    /// <summary>A car has to stand here, whatever the walls say.</summary>
    private void Reserve(Place place)
    {
        if (_board[place.X, place.Y] is Wall)
            _board[place.X, place.Y] = null;
        _filled.Add(place);
    }

    private int NewSpot(int x, double y, int cars)
    {
        _spots.Add(new(Math.Abs(x - Middle), y, cars));
        return _spots.Count - 1;
    }

    /// <summary>Leaves cells empty in one clear shape until the cars fit.</summary>
    private bool Fill(int cars, int mostEmpty)
    {
        var cells = new List<(Place Place, int Cars, double Order)>();
        int style = _dice.Below(EmptyFirst.Length);
        for (int y = 0; y < Height; y++)
            for (int x = 0; x <= Middle; x++)
                if (_board[x, y] is null || _board[Width - 1 - x, y] is null)
                    cells.Add((new(x, y), x == Middle || _board[x, y] is not null || _board[Width - 1 - x, y] is not null ? 1 : 2, EmptyFirst[style](Middle - x, y)));
        int surplus = cells.Sum(cell => cell.Cars) - cars;
        if (surplus < 0 || surplus > mostEmpty)
            return false;
        foreach (var cell in cells.OrderBy(cell => cell.Order).ToList())
        {
            if (surplus == 0)
                break;
            if (cell.Cars > surplus || _filled.Contains(cell.Place) || _filled.Contains(new(Width - 1 - cell.Place.X, cell.Place.Y)))
                continue;
            surplus -= cell.Cars;
            cells.Remove(cell);
        }

        if (surplus > 0)
            return false;
        foreach (var (place, count, _) in cells)
        {
            int spot = NewSpot(place.X, place.Y, count);
            _board[place.X, place.Y] ??= new Car(spot);
            _board[Width - 1 - place.X, place.Y] ??= new Car(spot);
        }

        return true;
    }

    /// <summary>The order in which cells become empty, by columns from the middle and rows from the exit.</summary>
    private static readonly Func<int, int, double>[] EmptyFirst =
    [
        (x, y) => y * 4 + x,
        (x, y) => y * 4 - x,
        (x, y) => y + x + y * 0.01,
        (x, y) => y - x + y * 0.01,
        (x, y) => x == 0 ? y : 100 + y * 4 + x,
        (x, y) => Math.Min(y, 7 - y) - x + y * 0.01,
        (x, y) => 7 - y - x,
        (x, y) => y == 4 ? x : 100 + y * 4 + x,
        (x, y) => y == 0 ? x : y == 5 ? 50 + x : 100 + y * 4 + x,
    ];

    /// <summary>Walls that no car stands beside: they look forgotten.</summary>
    private int LonelyWalls()
    {
        int lonely = 0;
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                if (_board[x, y] is Wall && !Beside(x, y).Any(place => _board.Contains(place) && _board[place.X, place.Y] is Car or Feeder))
                    lonely++;
        return lonely;
    }

    private static Place[] Beside(int x, int y) => [new(x - 1, y), new(x + 1, y), new(x, y - 1), new(x, y + 1)];

    /// <summary>Boxes replace cars that are blocked at first, in mirrored pairs.</summary>
    private bool Boxes(int count)
    {
        if (count == 0)
            return true;
        var rules = new Rules(new Layout(_board, _spots).Paint(new int[_spots.Count]));
        ulong free = rules.Free(rules.Start);
        var candidates = new List<Place>();
        for (int y = 1; y < Height; y++)
            for (int x = 0; x <= Middle; x++)
                if (_board[x, y] is Car && _board[Width - 1 - x, y] is Car && !_filled.Contains(new(x, y)) && !_filled.Contains(new(Width - 1 - x, y))
                    && (free & (Rules.Cell(y * Width + x) | Rules.Cell(y * Width + Width - 1 - x))) == 0)
                    candidates.Add(new(x, y));
        _dice.Shuffle(candidates);
        foreach (var place in candidates)
        {
            int size = place.X == Middle ? 1 : 2;
            if (size > count)
                continue;
            count -= size;
            var box = new Box(((Car)_board[place.X, place.Y]!).Colour);
            (_board[place.X, place.Y], _board[Width - 1 - place.X, place.Y]) = (box, box);
            if (count == 0)
                return true;
        }

        return false;
    }

    /// <summary>Keys lie up to two cars deep and never under a curtain.</summary>
    private bool Keys(int count)
    {
        var covered = _board.Items.Select((item, index) => item is Tunnel tunnel ? Board.Covered(new(index % Width, index / Width), tunnel) : []).SelectMany(cells => cells).ToHashSet();
        var candidates = new List<Place>();
        for (int y = 0; y < 5; y++)
            for (int x = 0; x <= Middle; x++)
                if (_board[x, y] is Car && _board[Width - 1 - x, y] is Car && !covered.Contains(new(x, y)) && (count == 1 || x != Middle))
                    candidates.Add(new(x, y));
        if (count > 0 && candidates.Count == 0)
            return false;
        if (count == 0)
            return true;
        var carrier = candidates[_dice.Below(candidates.Count)];
        for (int key = 1; key <= count; key++)
        {
            int x = key == 1 ? carrier.X : Width - 1 - carrier.X;
            _board[x, carrier.Y] = (Car)_board[x, carrier.Y]! with { Key = key };
        }

        return true;
    }
}
