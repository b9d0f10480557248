using System.Numerics;
using Engine.Input;
using Game.Tests.Gameplay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Holder;

/// <summary>
/// Full levels played with a finger that taps in every frame in which the holder takes a car. However they end, all must come to rest,
/// with every car in a place of its own.
/// </summary>
public sealed class FullLevelsTests : GameTest
{
    private const int Levels = 1000;
    private const int LongestLevel = 90 * 60;

    private readonly LevelTrafficController _traffic = new();
    private readonly BoardItemMoveAnimationConfig _tuning = new();
    private TestBoard _board = null!;

    [Fact]
    public void Every_level_comes_to_rest()
    {
        SignalBus.Get<OnBoardIndexClickedSignal>().Subscribe(OnBoardClicked);
        int matched = 0;
        for (int seed = 0; seed < Levels; seed++)
        {
            var random = new Random(seed);
            _traffic.Initialize();
            _traffic.EnableMovement();
            _board = new TestBoard(_traffic, view => BoardItemMoveComponent.Create(view, null, _tuning), FullLevel(random));
            var cars = _board.Grid.Select(cell => cell.BoardItem).OfType<BasicCarBoardItem>().ToList();

            int frame = 0;
            for (int still = 0; still < 2; frame++)
            {
                bool isTapped = _board.Stack.IsStackEmptyForNewItem() && Touch(random);
                _board.Frame();
                still = isTapped || _traffic.IsThereAnyPendingMove() || World.Tweens.Count > 0 ? 0 : still + 1;
                Assert.True(frame < LongestLevel, $"Level {seed} never comes to rest: {_board}");
            }

            CheckRest(seed, cars);
            matched += cars.Count(IsGone);
        }

        Assert.True(matched > Levels * 6, $"Only {matched} cars left in matches: the run hardly tested any.");
    }

    private void CheckRest(int seed, List<BasicCarBoardItem> cars)
    {
        var onBoard = _board.Grid.Select(cell => cell.BoardItem).OfType<BasicCarBoardItem>().ToHashSet();
        var seated = _board.Stack.GetStackItems().Select(item => item.BoardItem).ToList();
        Assert.Equal(cars.Count, onBoard.Count + seated.Count + cars.Count(IsGone));
        Assert.Equal(0, cars.Count(IsGone) % 3);
        Assert.Equal(seated.Count, _board.Stack.GetStackItemsCount());
        for (int place = 0; place < seated.Count; place++)
        {
            var expected = StackView.PositionInRow(place, StackView.PlaceY);
            Assert.True(Vector3.Distance(expected, seated[place].BoardItemView!.Transform.Position) < 0.001f, $"Level {seed}: place {place} is not taken right.");
        }

        Assert.DoesNotContain(_board.Grid, cell => cell.PathProperties.IsBlocked());
    }

    /// <summary>Mostly cars whose colour waits already, as players do; so holders fill and empty many times.</summary>
    private bool Touch(Random random)
    {
        var free = _board.Grid.Where(cell => cell.BoardItem is { IsEnabled: true }).ToList();
        if (free.Count == 0)
            return false;
        var waiting = _board.Stack.GetStackItems().Select(item => item.Id).ToHashSet();
        var wanted = free.Where(cell => waiting.Contains(cell.BoardItem!.GetComponent<StackItem>()!.Id)).ToList();
        var choice = wanted.Count > 0 && random.Next(4) > 0 ? wanted : free;
        var place = choice[random.Next(choice.Count)].WorldPosition;
        var eye = new Vector3(0, 0, -50);
        _board.Colliders.Find(new Ray(eye, Vector3.Normalize(place - eye)))!.OnBoardItemClicked();
        return true;
    }

    private void OnBoardClicked(BoardPosition position)
    {
        if (_board.Grid.GetAtPosition(position) is { BoardItem.IsEnabled: true })
            _board.Collect(position.x, position.y);
    }

    private static string[] FullLevel(Random random)
    {
        int colors = random.Next(3, 11), walls = random.Next(0, 12);
        var cells = Enumerable.Repeat('#', walls).ToList();
        while (cells.Count <= 7 * 8 - 3)
            cells.AddRange(Enumerable.Repeat(TestBoard.Colors[random.Next(colors)], 3));
        cells.AddRange(Enumerable.Repeat('.', 7 * 8 - cells.Count));
        char[] all = [.. cells];
        random.Shuffle(all);
        return [.. all.Chunk(7).Select(row => new string(row))];
    }

    private static bool IsGone(IBoardItem car) => car.InstanceId == BoardItem.RecycledId;
}
