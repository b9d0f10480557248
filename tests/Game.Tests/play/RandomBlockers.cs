using LevelFormat;
using LevelMaker.Play;

namespace Game.Tests.Play;

/// <summary>Puts blockers in the places of some cars, wherever a level file may have them.</summary>
public static class RandomBlockers
{
    private const int Colours = 10;

    private static readonly Place[] Directions = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];

    public static void AddTo(Board board, ref Dice dice)
    {
        for (int i = 0; i < board.Items.Length; i++)
            if (board.Items[i] is Car car && dice.Below(6) == 0)
                board.Items[i] = new Box(car.Colour);
        for (int x = 0; x < board.Width; x += board.Width - 1)
            if (dice.Below(3) == 0)
                AddCrossroad(board, new Place(x, 1), ref dice);
        for (int tries = dice.Below(7); tries > 0; tries--)
            AddTunnel(board, ref dice);
        for (int tries = dice.Below(4); tries > 0; tries--)
            AddElevator(board, ref dice);
    }

    private static void AddCrossroad(Board board, Place place, ref Dice dice)
    {
        if (board[place.X, 0] is null or Car or Box)
            board[place.X, place.Y] = new Crossroad(new(place.X, 0), Queue(ref dice));
    }

    /// <summary>Its block may be empty, feed a tunnel's exit or lie below a crossroad; some layers bring nothing.</summary>
    private static void AddElevator(Board board, ref Dice dice)
    {
        var (width, height) = (1 + dice.Below(3), 1 + dice.Below(3));
        var elevator = new Elevator(new(dice.Below(board.Width - width + 1), dice.Below(board.Height - height + 1)), width, height, []);
        var block = Enumerable.Range(0, width * height).Select(elevator.PlaceOf).ToList();
        if (block.Any(cell => board[cell.X, cell.Y] is not (null or Car or Box) || IsCovered(board, cell))
            || board.Elevators.Any(other => Enumerable.Range(0, other.Width * other.Height).Select(other.PlaceOf).Intersect(block).Any()))
            return;
        var layers = new List<Item?[]>();
        for (int count = 1 + dice.Below(3); count > 0; count--)
        {
            var layer = new Item?[block.Count];
            int share = dice.Below(4); // none in some
            for (int i = 0; i < layer.Length; i++)
                if (dice.Below(3) < share)
                    layer[i] = dice.Below(3) == 0 ? new Box(dice.Below(Colours)) : new Car(dice.Below(Colours));
            layers.Add(layer);
        }

        if (dice.Below(4) == 0)
            block.ForEach(cell => board[cell.X, cell.Y] = board[cell.X, cell.Y] is Car { Key: > 0 } carrier ? carrier : null);
        board.Elevators.Add(elevator with { Layers = layers });
    }

    private static void AddTunnel(Board board, ref Dice dice)
    {
        var place = new Place(dice.Below(board.Width), dice.Below(board.Height));
        var direction = Directions[dice.Below(Directions.Length)];
        var exit = new Place(place.X + direction.X, place.Y + direction.Y);
        if (!IsFree(board, place) || !board.Contains(exit) || board[exit.X, exit.Y] is not (Car or Box))
            return;
        var tunnel = new Tunnel(exit, Queue(ref dice));
        if (place.Y > 0 && dice.Below(2) == 0)
            tunnel = WithCurtain(board, place, tunnel, ref dice);
        board[place.X, place.Y] = tunnel;
    }

    /// <summary>The curtain hangs as far as it may; any car may carry the key, but for those below it.</summary>
    private static Tunnel WithCurtain(Board board, Place place, Tunnel tunnel, ref Dice dice)
    {
        var curtain = tunnel with { Curtain = new Curtain(1 + dice.Below(Math.Min(place.Y, 4)), 1 + dice.Below(2)) };
        var covered = Board.Covered(place, curtain).ToHashSet();
        if (covered.Any(cell => board[cell.X, cell.Y] is not (null or Car or Box) || IsExitOrCovered(board, cell)))
            return tunnel;
        var carriers = Enumerable.Range(0, board.Items.Length)
            .Where(i => board.Items[i] is Car { Key: 0 } && !covered.Contains(new(i % board.Width, i / board.Width))
                && new Place(i % board.Width, i / board.Width) != place)
            .ToList();
        if (carriers.Count == 0)
            return tunnel;
        int carrier = carriers[dice.Below(carriers.Count)];
        board.Items[carrier] = (Car)board.Items[carrier]! with { Key = curtain.Curtain!.Key };
        return curtain;
    }

    private static bool IsFree(Board board, Place place) => board[place.X, place.Y] is null or Box or Car { Key: 0 } && !IsExitOrCovered(board, place);

    private static bool IsExitOrCovered(Board board, Place place)
    {
        for (int i = 0; i < board.Items.Length; i++)
            if (board.Items[i] is Feeder feeder && feeder.Exit == place)
                return true;
        return IsCovered(board, place);
    }

    private static bool IsCovered(Board board, Place place)
    {
        for (int i = 0; i < board.Items.Length; i++)
            if (board.Items[i] is Tunnel tunnel && Board.Covered(new(i % board.Width, i / board.Width), tunnel).Contains(place))
                return true;
        return false;
    }

    private static List<int> Queue(ref Dice dice)
    {
        var queue = new List<int>();
        for (int cars = 1 + dice.Below(4); cars > 0; cars--)
            queue.Add(dice.Below(Colours));
        return queue;
    }
}
