using Game.Tests.Gameplay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Holder;

/// <summary>
/// Cars stand in a row, all free. A script says what happens to which of them: t is a tap, e its arrival at the holder, s its seat;
/// "*" seats all that were tapped. Then the holder is read from the left.
/// </summary>
public sealed class HolderScenarioTests : GameTest
{
    private readonly Dictionary<int, (IBoardItem Car, TestMotion Motion)> _tapped = [];
    private readonly HashSet<int> _entered = [];
    private TestBoard _board = null!;

    [Theory]
    [InlineData("RB", "t0 t1 e0 e1", "RB")]
    [InlineData("RB", "t0 t1 e1 e0", "BR")]             // the first to arrive stands left, even if it was tapped second
    [InlineData("RBR", "t0 t1 t2 e0 e1 e2", "RRB")]     // colours stand together
    [InlineData("RBR", "t0 t1 t2 e1 e2 e0", "BRR")]
    [InlineData("RBGR", "t0 t1 t2 t3 e2 e1 e3", "GBR")]
    [InlineData("RRRRB", "t0 t1 t2 t3 t4 e3 e4 e0", "RBR")] // the fourth of a colour begins a group of its own
    [InlineData("RRBBRG", "t0 t1 t2 t3 e0 e2 e1 e3 t4 t5 e5 e4", "RRRBBG")]
    public void Places_follow_colour_and_arrival(string cars, string script, string places)
    {
        Play(cars, script);
        Assert.Equal(places, Places());
    }

    [Theory]
    [InlineData("RRBBGGY", "t0 t1 t2 t3 t4 t5", true)]
    [InlineData("RRBBGGY", "t0 t1 t2 t3 t4 t5 t6", false)]      // seven on their way fill the holder
    [InlineData("RRBBGGRYPO", "t0 t1 t2 t3 t4 t5 t6", true)]    // the last one completes a triple
    [InlineData("RRBBGGRYPO", "t0 t1 t2 t3 t4 t5 t6 t7 t8", true)]
    [InlineData("RRBBGGRYPO", "t0 t1 t2 t3 t4 t5 t6 t7 t8 t9", false)] // ten cars, three of them leaving
    public void One_more_tap(string cars, string script, bool isAllowed)
    {
        Play(cars, script);
        Assert.Equal(isAllowed, _board.Stack.IsStackEmptyForNewItem());
    }

    [Theory]
    [InlineData("RRBBGGY", "*", 7)]
    [InlineData("RRRBBGG", "t0 t1 t2 t3 t4 t5 t6 e0 e1", 7)]    // a triple saves only once all three are there
    [InlineData("RRRBBGG", "t0 t1 t2 t3 t4 t5 t6 e0 e1 e2", 4)]
    public void Cars_that_count_for_the_loss(string cars, string script, int count)
    {
        Play(cars, script);
        Assert.Equal(count, _board.Stack.GetNonMatchingStackItemsCount());
    }

    [Fact]
    public void Three_in_a_row_leave_and_the_others_close_up()
    {
        int checks = 0;
        Play("RBRR", "t0 t1 t2 t3 s1 s0 s2");
        _board.Services.CheckLevelWinOrLose = () => checks++;
        Assert.Equal("BRR", Places());

        Play("s3");
        Assert.Equal(4, _board.Stack.GetStackItemsCount());
        Seconds(2);

        Assert.Equal(1, _board.Stack.GetStackItemsCount());
        Assert.Equal(1, checks);
        Assert.All([0, 2, 3], car => Assert.Equal(BoardItem.RecycledId, _tapped[car].Car.InstanceId));
        Assert.Equal(StackView.PositionInRow(0, StackView.PlaceY), _tapped[1].Car.BoardItemView!.Transform.Position);
    }

    [Fact]
    public void A_triple_waits_until_its_cars_stand_side_by_side()
    {
        Play("RRR", "t0 t1 t2 s0 s1");
        var first = _tapped[0].Car.BoardItemView!.Transform;
        var place = first.Position;
        first.Position += new System.Numerics.Vector3(0, 0.2f, 0);
        Play("s2");
        Seconds(1);
        Assert.Equal(3, _board.Stack.GetStackItemsCount());

        first.Position = place;
        Seconds(1);
        Assert.Equal(0, _board.Stack.GetStackItemsCount());
    }

    [Fact]
    public void A_matched_group_leaves_even_when_others_overtook_it_meanwhile()
    {
        Play("BRRRBG", "t0 t4 e0 t1 t2 t3 t5 s1 s2 s3");
        _board.Stack.RemoveBoardItemFromStack(_tapped[0].Car, 0); // the other blue car is still on its way
        Play("s5");
        Seconds(1);
        Play("s4");

        Assert.Equal(2, _board.Stack.GetStackItemsCount());
        Assert.Equal((0, 1), (Place(5), Place(4)));
    }

    /// <summary>The fourth red began a group of its own, right of the blue car.</summary>
    [Fact]
    public void Two_groups_of_a_colour_stay_apart_and_the_left_one_fills_up_first()
    {
        Play("RRRBRR", "t0 t1 t2 t3 t4 s0 s1 s3 s4");
        _board.Stack.RemoveBoardItemFromStack(_tapped[1].Car, 0);
        Play("s2");
        Seconds(1);
        Assert.Equal("RRBR", string.Concat(new[] { 0, 2, 3, 4 }.OrderBy(Place).Select(car => TestBoard.Color(_tapped[car].Car))));

        Play("t5 s5");
        Seconds(2);
        Assert.Equal(2, _board.Stack.GetStackItemsCount());
        Assert.Equal((0, 1), (Place(3), Place(4)));
    }

    [Fact]
    public void The_rightmost_car_leaves_first_whoever_sat_down_last()
    {
        Play("RB", "t0 t1 e0 e1 s1 s0");
        Assert.True(_board.Stack.TryExitLastBoardItemFromStack(out var car));
        Assert.Same(_tapped[1].Car, car);
        Assert.Equal(1, _board.Stack.GetItemCountSitOnStack());
    }

    [Fact]
    public void A_collect_that_completes_a_triple_is_recorded_as_such()
    {
        var recorded = new List<GameActionType>();
        SignalBus.Get<OnUserActionSignal>().Subscribe(action => recorded.Add(action.GameActionType));
        Play("RRRR", "t0 t1 t2 t3");

        Assert.Equal(
            [GameActionType.CollectTile, GameActionType.CollectTile, GameActionType.CollectTileMatch, GameActionType.CollectTile],
            recorded.Where(type => type != GameActionType.ClickBoard));
    }

    private void Play(string cars, string script)
    {
        _board = new TestBoard(cars);
        Play(script == "*" ? string.Join(' ', cars.Select((_, i) => $"t{i} s{i}")) : script);
    }

    private void Play(string script)
    {
        foreach (string step in script.Split(' '))
        {
            int car = int.Parse(step[1..]);
            switch (step[0])
            {
                case 't':
                    _tapped[car] = (_board[car, 0].BoardItem!, _board.Tap(car, 0));
                    break;
                case 'e':
                    _tapped[car].Motion.DriveTo(TargetType.StackSpaceEnterMovementRoad);
                    _entered.Add(car);
                    break;
                case 's':
                    _tapped[car].Motion.DriveToEnd();
                    _entered.Add(car);
                    break;
            }
        }
    }

    private string Places() => string.Concat(_entered.OrderBy(Place).Select(car => TestBoard.Color(_tapped[car].Car)));

    private int Place(int car)
    {
        float x = _board.Stack.GetWorldPosition(_tapped[car].Car).X;
        return Enumerable.Range(0, 20).Single(place => Math.Abs(StackView.PositionInRow(place, 0).X - x) < 0.01f);
    }

    private void Seconds(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            _board.Frame();
    }
}
