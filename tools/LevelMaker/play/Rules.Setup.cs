using LevelFormat;

namespace LevelMaker.Play;

public sealed partial class Rules
{
    public Rules(Board board)
    {
        if (Refuse(board) is { } reason)
            throw new ArgumentException($"{board.Seed}: {reason}.");
        _width = board.Width;
        _all = board.Items.Length == 64 ? ulong.MaxValue : (1UL << board.Items.Length) - 1;
        _exitRow = (1UL << board.Width) - 1;
        for (int y = 0; y < board.Height; y++)
        {
            _notLeft |= (_exitRow & ~1UL) << (y * _width);
            _notRight |= (_exitRow >> 1) << (y * _width);
        }

        var queues = new List<(ulong, byte[])>();
        var curtains = new List<(ulong, int)>();
        var start = new BoardState();
        for (int i = 0; i < board.Items.Length; i++)
        {
            switch (board.Items[i])
            {
                case null:
                    break;
                case Car car:
                    Place(ref start, Cell(i), car.Colour, false);
                    if (car.Key == 0)
                        break;
                    start.Keys |= Cell(i);
                    _keys[i] = (byte)car.Key;
                    break;
                case Box box:
                    Place(ref start, Cell(i), box.Colour, true);
                    break;
                case Feeder feeder:
                    _solid |= Cell(i);
                    // Crossroads take their cell before tunnels do.
                    queues.Insert(feeder is Crossroad ? 0 : queues.Count, (At(board, feeder.Exit), [.. feeder.Queue.Select(colour => (byte)colour)]));
                    if (feeder is Tunnel { Curtain: { } curtain } tunnel)
                    {
                        var covered = Board.Covered(new(i % _width, i / _width), tunnel);
                        curtains.Add((covered.Aggregate(0UL, (cells, place) => cells | At(board, place)), curtain.Key));
                    }

                    break;
                default: // walls and other obstacles
                    _solid |= Cell(i);
                    break;
            }
        }

        _queues = [.. queues];
        _crossroads = board.Items.Count(item => item is Crossroad);
        _curtains = [.. curtains];
        _elevators = [.. board.Elevators.Select(elevator => (
            Enumerable.Range(0, elevator.Width * elevator.Height).Aggregate(0UL, (cells, index) => cells | At(board, elevator.PlaceOf(index))),
            elevator.Layers.Select(layer => Contents(board, elevator, layer)).ToArray()))];
        if (_queues.Length > 8 || _elevators.Length > 8)
            throw new ArgumentException($"{board.Seed} has more than eight queues or elevators.");

        start.Left = board.AllColours().Count();
        start.Locked = LockedBy(start);
        start.Curtained = _curtains.Aggregate(0UL, (cells, curtain) => cells | curtain.Cells);
        // A crossroad fills an empty cell as the level starts; a tunnel waits until something has left it.
        for (int i = 0; i < board.Items.Length; i++)
            if (board.Items[i] is Crossroad crossroad && board[crossroad.Exit.X, crossroad.Exit.Y] is null)
                Refill(ref start, At(board, crossroad.Exit));
        Raise(ref start); // a block may be empty from the start
        _start = start;
    }

    private static ulong At(Board board, Place place) => Cell(place.Y * board.Width + place.X);

    private static (ulong, int, bool)[] Contents(Board board, Elevator elevator, Item?[] layer) =>
        [.. layer.Select((item, index) => (Item: item, Cell: At(board, elevator.PlaceOf(index)))).Where(entry => entry.Item is Car or Box)
            .Select(entry => (entry.Cell, entry.Item is Car car ? car.Colour : ((Box)entry.Item!).Colour, entry.Item is Box))];
}
