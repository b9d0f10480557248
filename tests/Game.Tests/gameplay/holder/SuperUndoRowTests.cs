using Game.Tests.Gameplay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Holder;

public sealed class SuperUndoRowTests : GameTest
{
    private readonly TestBoard _board = new("RBGYPONT");
    private readonly SuperUndoLogicHandler _row;

    public SuperUndoRowTests()
    {
        _row = new SuperUndoLogicHandler(new Engine.Scenes.GameObject().Add(new SuperUndoBoardView()), _board.Colliders, _board.Services);
        _row.Initialize();
    }

    [Fact]
    public void A_tapped_car_goes_back_and_the_others_close_up()
    {
        Seat(3);
        Park(3);
        Assert.Equal("RBG", Row());
        Assert.Equal(0, _board.Stack.GetStackItemsCount());

        Tap(0);

        Assert.Equal("BG", Row());
        Assert.Equal(1, _board.Stack.GetStackItemsCount());
        Assert.Equal([0, 1], _board.Colliders.SuperUndoColliders.Select(collider => collider.BoardPosition.x));
    }

    [Fact]
    public void A_full_holder_takes_nobody_back()
    {
        Seat(1);
        Park(1);
        for (int x = 1; x < 8; x++)
            _board.Tap(x, 0).DriveToEnd();

        Tap(0);

        Assert.Equal("R", Row());
    }

    [Fact]
    public void Colours_on_the_row_count_as_on_the_board()
    {
        var follower = new LevelStatusFollower();
        follower.Initialize(_board.Grid);
        Seat(2);
        Assert.Equal(0, follower.GetCarCountInBoard(BasicCarType.Red));

        Park(1);
        Assert.Equal(1, follower.GetCarCountInBoard(BasicCarType.Blue));
        Tap(0);
        Assert.Equal(0, follower.GetCarCountInBoard(BasicCarType.Blue));
        Assert.Equal("AH$", follower.LevelHistory.GetUserMovesString());
        Assert.Equal("ClickBoard x:0 y:0\nClickBoard x:1 y:0\nUseSuperUndo\nClickSuperUndoBoard x:0", follower.LevelHistory.GetHistory());
        follower.Dispose();
    }

    private void Seat(int count)
    {
        for (int x = 0; x < count; x++)
            _board.Tap(x, 0).DriveToEnd();
    }

    /// <summary>What the booster does with the rightmost cars.</summary>
    private void Park(int count)
    {
        var cars = new List<IBoardItem>();
        while (count-- > 0 && _board.Stack.TryExitLastBoardItemFromStack(out var car))
            cars.Insert(0, car!);
        cars.ForEach(_row.OnSuperUndoUsed);
        foreach (var car in cars)
        {
            _board.Services.Traffic.StartUndoableMove(_row.GetRoad(), car);
            car.GetComponent<TestMotion>()!.DriveToEnd();
        }

        var action = _board.Services.ActionHistory.GetNewGameAction();
        action.GameActionType = GameActionType.UseSuperUndo;
        action.BoardItems.AddRange(cars);
        _board.Services.ActionHistory.RecordGameAction(action);
    }

    private void Tap(int place) =>
        _board.Colliders.SuperUndoColliders.Single(collider => collider.BoardPosition == new BoardPosition(place, -1)).OnBoardItemClicked();

    private string Row() => string.Concat(_row.GetSuperUndoItems().Select(item => TestBoard.Color(item.BoardItem)));
}
