/*
 * Checks the rules of a single cell: what happens in which order when its car leaves, who keeps it
 * locked, what a curtain or a placeholder does to it, and which car may drive through. Boards are
 * drawn as rows from top to bottom, but y counts from the bottom: board[0, 0] is the first letter
 * of the last row. In the text of a board a capital is a car with a free road and a small letter
 * one without.
 */
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Board;

public sealed class CellTests : GameTest
{
    [Fact]
    public void A_tapped_car_leaves_its_cell_in_order()
    {
        var board = new TestBoard("...", "RGB", ".Y.", "P.#");
        var log = new List<string>();
        SignalBus.Get<OnUserActionSignal>().Subscribe(action => log.Add(action.GameActionType.ToString()));
        board.Services.OnUserTakenAction = () => log.Add("player acted");
        board[1, 1].OnBoardItemRemoved.Subscribe(() => log.Add("cell is empty"));
        // The probe takes the place of the car's own key component, so that collecting the key
        // shows up in the log.
        board[1, 1].BoardItem!.RemoveComponent(typeof(BasicCarKeyComponent));
        board[1, 1].BoardItem!.AddComponent(new Probe(() => log.Add("key")));
        // Only (1, 2) shares a side with the tapped cell. The other three touch its corners, and
        // their boxes must stay whole.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(1, 2), (0, 2), (0, 0), (2, 2)])
            board[x, y].BoardItem!.AddComponent(new Probe(() => log.Add($"box {x} {y} breaks")));

        board.Tap(1, 1);

        Assert.Equal(["key", "ClickBoard", "CollectTile", "box 1 2 breaks", "cell is empty", "player acted"], log);
    }

    [Fact]
    public void A_spawner_fills_the_cell_before_the_road_behind_opens()
    {
        var board = new TestBoard("R", "B");
        // The new car arrives while the removal is still being reported. If the road opened first,
        // R would wake behind a cell that is filled again.
        board[0, 0].OnBoardItemRemoved.Subscribe(() => board.Put(0, 0, 'G'));

        board.Tap(0, 0);

        Assert.Equal("r G", board.ToString());
    }

    [Theory]
    [InlineData(false, false, false, true)]
    [InlineData(false, true, false, false)]     // from outside into the curtain
    [InlineData(true, false, true, false)]      // from below the curtain to the outside
    [InlineData(true, true, false, false)]
    [InlineData(true, true, true, true)]        // only force wakes below the curtain
    public void Boxes_wake_only_on_their_side_of_a_curtain(bool isCellCovered, bool isBoxCovered, bool force, bool breaks)
    {
        var board = new TestBoard("RB");
        bool isBroken = false;
        board[1, 0].BoardItem!.AddComponent(new Probe(() => isBroken = true));
        board[0, 0].IsBlockedByCurtain = isCellCovered;
        board[1, 0].IsBlockedByCurtain = isBoxCovered;

        // Called directly, without a tap, so that nothing but the two curtain flags and force
        // decides.
        board[0, 0].TriggerNeighbours(force);

        Assert.Equal(breaks, isBroken);
    }

    [Fact]
    public void A_cell_has_as_many_locks_as_owners()
    {
        var board = new TestBoard("R", "B");
        object tunnel = new object();
        board[0, 0].OcuppyLocker.Lock(tunnel);

        // B drives away and takes its own lock along, but the tunnel's lock still closes the cell,
        // so R stays asleep.
        board.Tap(0, 0);
        Assert.Equal("r .", board.ToString());

        board[0, 0].OcuppyLocker.UnLock(tunnel);
        // Unlocking alone does not wake R here; the roads are searched again first.
        board.Paths.FindPathForAllBoard();
        Assert.Equal("R .", board.ToString());
    }

    [Fact]
    public void A_cell_kept_below_a_curtain_opens_with_it()
    {
        var board = new TestBoard("R.", "..");
        foreach (int x in (int[])[0, 1])
        {
            board[x, 0].BoardItem = new MagnetMockBoardItem(board[x, 0]);
            ((MagnetMockBoardItem)board[x, 0].BoardItem!).Block();
        }

        ((MagnetMockBoardItem)board[1, 0].BoardItem!).UnBlock();
        // Clears away the placeholder that was unblocked. The one still blocked has to keep its
        // cell locked.
        BlastMechanicLevelTrafficController.RemoveMockBoardItems(board.Grid);

        Assert.Equal((true, false), (board[0, 0].OcuppyLocker.IsLocked(), board[1, 0].OcuppyLocker.IsLocked()));
        Assert.Null(board[1, 0].BoardItem);
    }

    [Fact]
    public void A_placeholder_that_leaves_calls_whoever_feeds_the_cell()
    {
        var board = new TestBoard(".");
        bool isCalled = false;
        board[0, 0].OnBoardItemRemoved.Subscribe(() => isCalled = true);

        // The placeholder is never put into BoardItem: it knows the cell from its constructor and
        // reports the removal there.
        new MagnetMockBoardItem(board[0, 0]).ExitFromBoard();

        Assert.True(isCalled);
    }

    [Fact]
    public void A_car_that_comes_back_onto_a_placeholder_leaves_no_lock_behind()
    {
        var board = new TestBoard("R");
        var car = board[0, 0].BoardItem!;
        board.Tap(0, 0);
        board[0, 0].BoardItem = new MagnetMockBoardItem(board[0, 0]);

        // The car takes the placeholder's seat. A lock left over from the placeholder would keep
        // the cell closed when the car leaves again.
        board[0, 0].Undo(car);

        Assert.True(board[0, 0].OcuppyLocker.IsLockedOnlyBy(car));
    }

    [Fact]
    public void One_car_at_a_time_drives_through_a_cell()
    {
        var board = new TestBoard(".RB", ".##", "..#");
        // The order matters: B at (2, 2) has a road only once R at (1, 2) has gone.
        var (first, second) = (board.Tap(1, 2), board.Tap(2, 2));
        var lane = board[0, 1];

        Assert.True(first.Step());                              // onto (0, 2)
        // Stops when the lane is the first car's next target. It is taken from then on, before the
        // car arrives.
        while (first.Path[first.MovementIndex] != lane.PathProperties)
            first.Step();
        Assert.True(lane.PathProperties.IsBlocked());
        Assert.False(lane.PathProperties.TryEnter(second.GetMovementId()));

        first.Step();                                           // stands in the middle of the lane
        // Frames alone must not free the lane while the car stands in it.
        board.Frame();
        board.Frame();
        Assert.False(lane.PathProperties.TryEnter(second.GetMovementId()));

        first.Step();                                           // a cell further
        board.Frame();
        Assert.True(lane.PathProperties.TryEnter(second.GetMovementId()));
        Assert.Equal(second.GetMovementId().MoveOrder, lane.PathProperties.GetCurrentID());
    }

    [Fact]
    public void A_start_cell_opens_once_its_car_is_half_a_cell_away()
    {
        var board = new TestBoard("R", "B", ".");
        var car = board.Tap(0, 1);
        board.Frame();
        Assert.True(board[0, 1].PathProperties.IsBlocked());

        car.Step();
        car.Step();
        board.Frame();
        board.Frame();
        // The cell opens during the drive, not at its end, so those behind need not wait for the
        // car to arrive.
        Assert.Equal(MotionState.InMotion, car.MotionState);
        Assert.False(board[0, 1].PathProperties.IsBlocked());
    }

    /// <summary>
    /// Carries a key and is a box at once. What gets logged depends on which of the two the cell
    /// calls.
    /// </summary>
    private sealed class Probe(Action call) : IKeyCarrier, IBreakableBox
    {
        public void CollectKey() => call();

        public void DisappearQuestionMarkAndAddNewItemToCell(Cell cell) => call();
    }
}
