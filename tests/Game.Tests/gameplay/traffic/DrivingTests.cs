using System.Numerics;
using Engine.Animation;
using Game.Tests.Gameplay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;

namespace Game.Tests.Gameplay.Traffic;

public sealed class DrivingTests : GameTest
{
    private readonly LevelTrafficController _traffic = new();
    private readonly List<IBoardItem> _tapped = [];
    private TestBoard _board = null!;

    /// <summary>Taps as fast as the gate allows; whatever the board, everything must come to rest in its place.</summary>
    [Theory]
    [InlineData(1000)]
    public void Random_boards_always_come_to_rest(int boards)
    {
        int taps = 0, gone = 0;
        for (int seed = 0; seed < boards; seed++)
        {
            var random = new Random(seed);
            Start(RandomBoard(random));
            int idle = 0;
            for (int frame = 0; idle < 3 || _traffic.IsThereAnyPendingMove() || World.Tweens.Count > 0; frame++)
            {
                idle = TryTap(random) ? 0 : idle + 1;
                _board.Frame();
                Assert.True(frame < 60 * 60, $"Board {seed} never comes to rest:\n{_board}\n{Describe()}");
            }

            CheckRest(seed);
            taps += _tapped.Count; gone += _tapped.Count(car => car.InstanceId == BoardItem.RecycledId);
        }
        Console.WriteLine($"{taps} taps {gone} gone");
    }

    private static string[] RandomBoard(Random random)
    {
        int width = random.Next(3, 8), height = random.Next(3, 10);
        var cells = Enumerable.Range(0, width * height).Select(_ => random.Next(100) switch
        {
            < 12 => '#',
            < 25 => '.',
            _ => TestBoard.Colors[random.Next(4)],
        }).ToArray();
        return [.. cells.Chunk(width).Select(row => new string(row))];
    }

    private bool TryTap(Random random)
    {
        if (!_board.Stack.IsStackEmptyForNewItem())
            return false;
        var free = _board.Grid.Where(cell => cell.BoardItem is { IsEnabled: true }).ToList();
        if (free.Count == 0)
            return false;
        var cell = free[random.Next(free.Count)];
        _tapped.Add(cell.BoardItem!);
        _board.Collect(cell.BoardPosition.x, cell.BoardPosition.y);
        return true;
    }

    private void CheckRest(int seed)
    {
        var seated = _tapped.Where(car => car.InstanceId != BoardItem.RecycledId).Distinct().ToList();
        Assert.Equal(seated.Count, _board.Stack.GetStackItemsCount());
        Assert.Equal(seated.Count, _board.Stack.GetItemCountSitOnStack());
        var places = seated.Select(car => (car, Place: _board.Stack.GetWorldPosition(car))).ToList();
        Assert.Equal(seated.Count, places.DistinctBy(pair => pair.Place).Count());
        foreach (var (car, place) in places)
        {
            var transform = car.BoardItemView!.Transform;
            Assert.True(Vector3.Distance(place, transform.Position) < 0.001f, $"Board {seed}: a car stands at {transform.Position}, not at {place}.");
            Assert.Equal(Vector3.One, transform.LocalScale);
            Assert.Equal(1, MathF.Abs(transform.Rotation.W), 0.001);
        }
    }

    private string Describe() => string.Join('\n', _tapped.Where(car => car.InstanceId != BoardItem.RecycledId).Select(car =>
    {
        var motion = car.GetComponent<BoardItemMoveComponent>()!;
        return $"{TestBoard.Color(car)} {motion.GetMovementId().MoveOrder} {motion.MotionState} at node {motion.MovementIndex} of "
            + $"{string.Join(' ', motion.GetPath().Select(Name))}, {car.BoardItemView!.Transform.Position}";
    }));

    private string Name(ITarget node) =>
        _board.Grid.FirstOrDefault(cell => cell.PathProperties == node) is { } cell
            ? $"({cell.BoardPosition.x},{cell.BoardPosition.y}){(cell.PathProperties.IsBlocked() ? "!" + cell.PathProperties.GetCurrentID() : "")}"
            : node.TargetType.ToString();

    private void Start(params string[] rows)
    {
        _tapped.Clear();
        _traffic.Initialize();
        _traffic.EnableMovement();
        var config = new BoardItemMoveAnimationConfig();
        _board = new TestBoard(_traffic, view => BoardItemMoveComponent.Create(view, null, config), rows);
    }
}
