using System.Numerics;
using Engine.Animation;
using Game.Tests.Gameplay.Board;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Shared;

namespace Game.Tests.Gameplay.Traffic;

public sealed class DrivingTests : GameTest
{
    private readonly LevelTrafficController _traffic = new();
    private readonly Ground _ground = new();
    private readonly List<IBoardItem> _tapped = [];
    private TestBoard _board = null!;

    /// <summary>Taps as fast as the gate allows, and undoes; whatever the board, everything must come to rest in its place.</summary>
    [Fact]
    public void Random_boards_always_come_to_rest()
    {
        for (int seed = 200; seed < 300; seed++) // among them cars that would wait for each other's cell for ever
        {
            var random = new Random(seed);
            Start(RandomBoard(random));
            for (int frame = 0; frame < 300; frame++)
            {
                TryTap(random);
                if (seed % 2 == 0 && random.Next(12) == 0
                    && _board.Services.ActionHistory.GetLastUndoableAction() is { BoardItem: { } car })
                    Undo(car);
                _board.Frame();
            }

            Rest();
            CheckRest(seed);
        }
    }

    [Fact]
    public void A_tap_is_answered_in_the_next_frame()
    {
        Start("R", ".");
        var view = (BasicCarBoardItemView)Tap(0, 1).BoardItemView!;
        _board.Frame();
        Assert.NotEqual(Vector3.One, view.BackScalePivot.LocalScale);
    }

    /// <summary>As on the Super Undo row, when the car beside it is tapped at once.</summary>
    [Fact]
    public void A_car_that_moves_up_while_it_winds_up_does_not_stay_squashed()
    {
        Start("R");
        var car = Tap(0, 0);
        for (int i = 0; i < 5; i++)
            _board.Frame();
        var place = Place(car) + Vector3.UnitX;
        _traffic.StartMove(new BaseRoad(TargetType.SuperUndoItemsRelocationRoad, new RoadPositionGetter(_ => place)), car);
        for (int i = 0; i < 60; i++)
            _board.Frame();

        Assert.Equal(Vector3.One, ((BasicCarBoardItemView)car.BoardItemView!).BackScalePivot.LocalScale);
    }

    /// <summary>Boards that were rolled in from the side don't stand on whole numbers.</summary>
    [Fact]
    public void A_car_that_sets_off_has_not_turned_yet()
    {
        Start("R", ".", ".");
        _board[0, 2].BoardItem!.BoardItemView!.Transform.Position += new Vector3(0.00001f, 0, 0);
        Tap(0, 2);
        Rest();
        Assert.All(_ground.Marks, place => Assert.True(place.Y < _board[0, 0].WorldPosition.Y));
    }

    [Fact]
    public void A_parked_car_waits_for_the_cell_in_front_and_then_follows()
    {
        Start("R", "B");
        var first = Tap(0, 0);
        var second = Tap(0, 1);
        var start = Place(second);

        while (_board[0, 0].PathProperties.GetCurrentID() == Motion(first).GetMovementId().MoveOrder)
        {
            Assert.Equal(start, Place(second));
            _board.Frame();
        }

        Rest();
        Assert.Equal(2, _board.Stack.GetItemCountSitOnStack());
    }

    /// <summary>The first was sent to the right, the second to the left, and then both exits close.</summary>
    [Fact]
    public void Cars_that_are_closed_in_do_not_wait_for_each_other()
    {
        Start("R#B", "...", ".#.");
        Keep(0, 0);
        Tap(0, 2);
        _board[0, 0].OcuppyLocker.UnLock(this);
        Keep(2, 0);
        Tap(2, 2);
        Keep(0, 0);

        Rest();
        Assert.Equal(2, _board.Stack.GetItemCountSitOnStack());

        void Keep(int x, int y)
        {
            _board[x, y].OcuppyLocker.Lock(this);
            _board.Paths.FindPathAnew();
        }
    }

    [Fact]
    public void Who_needs_a_cell_hears_when_no_car_is_headed_there()
    {
        Start("R", ".", ".");
        var destinations = _traffic.TrafficDestinationController;
        Cell[] cells = [_board[0, 1]];
        Assert.False(destinations.CheckAnyItemWillGoThatDestination(cells));
        var car = Tap(0, 2);
        Assert.True(destinations.CheckAnyItemWillGoThatDestination(cells));

        Vector3? freed = null;
        destinations.RegisterListenerForBusyCells(cells, () => freed = Place(car));
        Rest();

        Assert.NotNull(freed);
        Assert.InRange(freed.Value.Y, _board[0, 0].WorldPosition.Y, _board[0, 1].WorldPosition.Y);
    }

    /// <summary>Winding up, on the road, in flight, seated: the way back always ends where the car stood.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(20)]
    [InlineData(48)]
    [InlineData(60)]
    [InlineData(66)]
    [InlineData(120)]
    public void Undo_brings_a_car_home(int framesAfterTap)
    {
        Start("R.#", "#..", "B.G", "..#");
        var car = Tap(0, 3);
        for (int i = 0; i < framesAfterTap; i++)
            _board.Frame();

        Undo(car);
        Rest();

        Assert.True(Vector3.Distance(_board[0, 3].WorldPosition, Place(car)) < 0.001f, $"It stands at {Place(car)}.");
        Assert.Equal(0, _board.Stack.GetStackItemsCount());
        Assert.DoesNotContain(_board.Grid, cell => cell.PathProperties.IsBlocked());
    }

    /// <summary>The end of a level kills all tweens at once and gives the cars back to their pools.</summary>
    [Fact]
    public void Pooled_cars_come_back_clean_from_any_moment()
    {
        for (int frames = 1; frames < 90; frames += 4)
        {
            Start("R.B", "Y#.", "...");
            foreach (var car in (IBoardItem[])[Tap(0, 1), Tap(2, 2), Tap(0, 2)])
                Motion(car).PlayObscuredIdleAnimation();
            for (int i = 0; i < frames; i++)
                _board.Frame();

            Tweens.KillGameplay();
            foreach (var car in _tapped)
            {
                car.Recycle();
                var view = (BasicCarBoardItemView)car.BoardItemView!;
                foreach (var part in (Engine.Scenes.Transform[])[view.Transform, view.BackScalePivot, view.BodyParent, view.BodyTransform])
                {
                    Assert.Equal(Vector3.One, part.LocalScale);
                    Assert.Equal(1, MathF.Abs(part.LocalRotation.W), 0.001);
                }

                Assert.Equal(Vector3.Zero, view.BodyTransform.LocalPosition);
            }
        }
    }

    /// <summary>All else begins anew when a car leaves its pool.</summary>
    [Fact]
    public void A_car_asks_for_its_first_node_and_bumps_once_in_its_life()
    {
        Start("R");
        var car = _board[0, 0].BoardItem!;

        Assert.Equal((1, true), DriveToClosedGate(car));
        Assert.Equal((0, false), DriveToClosedGate(car));
        car.Recycle();
        car.Initialize();
        Assert.Equal((0, false), DriveToClosedGate(car));
    }

    [Fact]
    public void Thirty_driving_cars_allocate_nothing()
    {
        const int road = 150;
        Start([new string('R', 30), .. Enumerable.Repeat(new string('.', 30), road)]);
        for (int x = 0; x < 30; x++)
            Tap(x, road);
        for (int i = 0; i < 60; i++)
            _board.Frame();

        Memory.AssertNoneIsAllocated(() =>
        {
            for (int i = 0; i < 60; i++)
                _traffic.FrameUpdate(1 / 60f);
        });
        Assert.All(_tapped, car => Assert.Equal(MotionState.InMotion, Motion(car).MotionState));
    }

    [Fact]
    public void The_end_of_the_board_is_checked_once_when_all_have_come_to_rest()
    {
        int checks = 0;
        Start("RB");
        _traffic.CheckLevelWinOrLose = () => checks++;
        Tap(0, 0);
        _traffic.DisableMovement();
        for (int i = 0; i < 60; i++)
            _board.Frame();
        Assert.Equal((0, 0), (checks, _board.Stack.GetItemCountSitOnStack()));

        _traffic.EnableMovement();
        Tap(1, 0);
        Rest();
        for (int i = 0; i < 60; i++)
            _board.Frame();
        Assert.Equal(1, checks);
    }

    private (int Asked, bool HasBumped) DriveToClosedGate(IBoardItem car)
    {
        var start = new Gate(Place(car), isOpen: true);
        var stop = new Gate(Place(car) - Vector3.UnitY, isOpen: true);
        _traffic.StartMove([start, stop, new Gate(stop.Place - Vector3.UnitY, isOpen: false)], car);
        bool hasBumped = false;
        for (int frame = 0; frame < 120; frame++)
        {
            _board.Frame();
            hasBumped |= Place(car).Y < stop.Place.Y - 0.01f;
        }

        Assert.Equal(MotionState.Stopped, Motion(car).MotionState);
        return (start.Asked, hasBumped);
    }

    private static BoardItemMoveComponent Motion(IBoardItem car) => car.GetComponent<BoardItemMoveComponent>()!;

    private static Vector3 Place(IBoardItem car) => car.BoardItemView!.Transform.Position;

    private IBoardItem Tap(int x, int y)
    {
        var car = _board[x, y].BoardItem!;
        _tapped.Add(car);
        _board.Collect(x, y);
        return car;
    }

    private void Undo(IBoardItem car) => _board.Board.Undo(car);

    private void Rest()
    {
        for (int frame = 0; _traffic.IsThereAnyPendingMove() || World.Tweens.Count > 0; frame++)
        {
            _board.Frame();
            if (frame > 60 * 60)
                Assert.Fail($"The board never comes to rest:\n{_board}\n{Describe()}");
        }
    }

    private static string[] RandomBoard(Random random)
    {
        int width = random.Next(3, 8), height = random.Next(3, 10);
        char[] cells = Enumerable.Range(0, width * height).Select(_ => random.Next(100) switch
        {
            < 12 => '#',
            < 25 => '.',
            _ => TestBoard.Colors[random.Next(4)],
        }).ToArray();
        return [.. cells.Chunk(width).Select(row => new string(row))];
    }

    private void TryTap(Random random)
    {
        var free = _board.Grid
            .Where(cell => cell.BoardItem is { IsEnabled: true } car && !car.GetComponent<BoardItemUndoComponent>()!.IsInUndo)
            .Select(cell => cell.BoardPosition).ToList();
        if (free.Count == 0 || !_board.Stack.IsStackEmptyForNewItem())
            return;
        var place = free[random.Next(free.Count)];
        Tap(place.x, place.y);
    }

    private void CheckRest(int seed)
    {
        var parked = _board.Grid.Where(cell => cell.BoardItem is BasicCarBoardItem).ToList();
        Assert.All(parked, cell => Assert.True(Vector3.Distance(cell.WorldPosition, Place(cell.BoardItem!)) < 0.001f, $"Board {seed}: {cell}"));
        var seated = _tapped.Where(car => car.InstanceId != BoardItem.RecycledId).Except(parked.Select(cell => cell.BoardItem!)).ToList();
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
        var motion = Motion(car);
        return $"{TestBoard.Color(car)} {motion.GetMovementId().MoveOrder} {motion.MotionState} at node {motion.MovementIndex} of "
            + $"{string.Join(' ', motion.GetPath().Select(Name))}, {Place(car)}";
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
        _board = new TestBoard(_traffic, view => BoardItemMoveComponent.Create(view, null, config, _ground), rows);
    }

    private sealed class Gate(Vector3 place, bool isOpen) : ITarget
    {
        public Vector3 Place => place;

        public int Asked { get; private set; }

        public TargetType TargetType => TargetType.PathProperties;

        public Vector3 GetPosition(MovementId movementId) => place;

        public bool TryEnter(MovementId movementId)
        {
            Asked++;
            return isOpen;
        }

        public void OnTargetReached(MovementId movementId)
        {
        }

        public void OnMovementCancelled(MovementId movementId)
        {
        }

        public ITarget Reverse() => this;
    }

    private sealed class Ground : ICarSurroundings
    {
        public List<Vector3> Marks { get; } = [];

        public bool IsPositionInElevatorArea(Vector3 worldPosition) => false;

        public void PlaySkidMarkLine(Vector3 position, SkidMarkSumDirection direction, float velocity, Quaternion rotation) => Marks.Add(position);
    }
}
