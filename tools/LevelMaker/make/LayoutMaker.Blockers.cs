using LevelFormat;
using LevelMaker.Play;

namespace LevelMaker.Make;

internal sealed partial class LayoutMaker
{
    private bool Feeders(Blockers blockers)
    {
        int corner = _dice.Below(2) * (Width - 1);
        for (int i = 0; i < blockers.Crossroads; i++)
        {
            int x = i == 0 ? corner : Width - 1 - corner;
            _board[x, 1] = new Crossroad(new(x, 0), Queue(blockers.CrossroadCars));
            Keep(new(x, 0));
        }

        _mirrored &= blockers.Crossroads != 1;
        return Tunnels(blockers.Curtains, Blockers.CarsBehindCurtain, blockers.CurtainLength) && Tunnels(blockers.Tunnels, blockers.TunnelCars, 0);
    }

    /// <summary>Tunnels are dug into hedges or into the upper edge: one in the middle, two mirrored, or anywhere on boards that needn't mirror.</summary>
    private bool Tunnels(int count, int cars, int curtain)
    {
        if (count == 0)
            return true;
        var gates = Gates(curtain).ToList();
        _dice.Shuffle(gates);
        var mirrored = gates.Where(gate => gate.At.X < 3 && gates.Contains(new(Mirror(gate.At), Mirror(gate.Exit))) && gate.Exit.X < 3).ToList();
        var chosen = count == 1 ? gates.Where(gate => gate.At.X == 3 && gate.Exit.X == 3).Take(1).ToList()
            : mirrored.Count > 0 ? [mirrored[0], new(Mirror(mirrored[0].At), Mirror(mirrored[0].Exit))] : [];
        if (chosen.Count < count || _dice.Below(3) == 0)
        {
            _mirrored = false;
            chosen = [.. gates.Take(1)];
            chosen.AddRange(gates.Where(gate => Math.Abs(gate.At.X - chosen[0].At.X) > 2).Take(count - 1));
        }

        if (chosen.Count < count)
            return false;
        foreach (var (gate, index) in chosen.Select((gate, index) => (gate, index)))
        {
            _board[gate.At.X, gate.At.Y] = new Tunnel(gate.Exit, Queue(cars), curtain > 0 ? new(curtain, index + 1) : null);
            for (int i = 0; i < Math.Max(1, curtain); i++)
                Keep(new(gate.Exit.X, gate.Exit.Y - i));
        }

        return true;
    }

    private readonly record struct Gate(Place At, Place Exit);

    private IEnumerable<Gate> Gates(int curtain)
    {
        foreach (var at in Places.Where(place => place.Y > 1))
        {
            bool hedge = _board[at.X, at.Y] is Wall;
            if (!hedge && (at.Y != Height - 1 || _board[at.X, at.Y] is not null || _kept.Contains(at)))
                continue;
            if (Enumerable.Range(1, Math.Max(1, curtain)).All(i => IsOpen(new(at.X, at.Y - i))))
                yield return new(at, new(at.X, at.Y - 1));
            foreach (int side in new[] { -1, 1 })
                if (hedge && curtain == 0 && IsOpen(new(at.X + side, at.Y)))
                    yield return new(at, new(at.X + side, at.Y));
        }
    }

    private bool IsOpen(Place place) => _board.Contains(place) && _board[place.X, place.Y] is null && !_kept.Contains(place) && !_lawn.Contains(place);

    /// <summary>A car has to stand here, whatever the plan says.</summary>
    private void Keep(Place place)
    {
        if (_board[place.X, place.Y] is Wall)
            _board[place.X, place.Y] = null;
        _lawn.Remove(place);
        _kept.Add(place);
    }

    private int[] Queue(int cars) => [.. Enumerable.Range(0, cars).Select(_ => NewSpot(-1, 1, hidden: true))];

    /// <summary>An elevator's block lies among cars, in the middle of a mirrored board.</summary>
    private bool Elevators(int layers)
    {
        if (layers == 0)
            return true;
        var blocks = new List<(Place Corner, int Width, int Height)>();
        foreach (var corner in Places)
            foreach (var (width, height) in BlockSizes)
                if (corner.Y > 0 && Enumerable.Range(0, width * height).All(i => IsOpen(new(corner.X + i % width, corner.Y + i / width))))
                    blocks.Add((corner, width, height));
        var middle = blocks.Where(block => block.Corner.X * 2 + block.Width == Width).ToList();
        if (middle.Count > 0 && _dice.Below(3) > 0)
            blocks = middle;
        else
            _mirrored = false;
        if (blocks.Count == 0)
            return false;
        var (at, across, up) = blocks[_dice.Below(blocks.Count)];
        for (int i = 0; i < across * up; i++)
            Keep(new(at.X + i % across, at.Y + i / across));
        _board.Elevators.Add(new(at, across, up,
            [.. Enumerable.Range(0, layers).Select(_ => Queue(across * up).Select(spot => (Item?)new Car(spot)).ToArray())]));
        return true;
    }

    private static readonly (int Width, int Height)[] BlockSizes = [(2, 2), (3, 2), (2, 3)];

    /// <summary>Boxes take over one line of the pattern, as far as its cars are blocked at first.</summary>
    private bool Boxes(int count)
    {
        if (count == 0)
            return true;
        var rules = new Rules(new Layout(_board, _spots).Paint(new int[_spots.Count]));
        ulong free = rules.Free(rules.Start);
        var lines = Places.Where(place => _board[place.X, place.Y] is Car && !_kept.Contains(place)).GroupBy(place => ((Car)_board[place.X, place.Y]!).Colour)
            .Where(spot => spot.All(place => (free & Rules.Cell(place.Y * Width + place.X)) == 0))
            .GroupBy(spot => _spots[spot.Key].Line).Where(line => line.Sum(spot => _spots[spot.Key].Cars) >= 3).ToList();
        _dice.Shuffle(lines);
        foreach (var line in lines)
            foreach (var spot in line)
            {
                if (count < _spots[spot.Key].Cars)
                    break;
                count -= _spots[spot.Key].Cars;
                _spots[spot.Key] = default;
                foreach (var place in spot)
                    _board[place.X, place.Y] = new Box(NewSpot(-1, 1, hidden: true));
            }

        return count < 2;
    }

    /// <summary>Keys lie in the lower half and never under a curtain.</summary>
    private bool Keys(int count)
    {
        var covered = Places.Where(place => _board[place.X, place.Y] is Tunnel)
            .SelectMany(place => Board.Covered(place, (Tunnel)_board[place.X, place.Y]!)).ToHashSet();
        var carriers = Places.Where(place => place.Y < 5 && _board[place.X, place.Y] is Car && !covered.Contains(place)).ToList();
        _dice.Shuffle(carriers);
        if (carriers.Count < count)
            return false;
        for (int key = 1; key <= count; key++)
        {
            var place = carriers[0];
            if (key == 2)
                place = carriers.FirstOrDefault(other => other == Mirror(carriers[0]), carriers[1]);
            if (_board[place.X, place.Y] is not Car { Key: 0 } car)
                return false;
            _board[place.X, place.Y] = car with { Key = key };
        }

        return true;
    }
}
