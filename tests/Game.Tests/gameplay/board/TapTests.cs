using System.Numerics;
using Engine.Input;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Board;

public sealed class TapTests : GameTest
{
    private readonly TestBoard _board = new("RB.", "G#.");

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(0.4f, 0, 0, 0)]
    [InlineData(1, 1, 1, 1)]
    [InlineData(1.55f, 1, 1, 1)]    // beside the car, but nothing else was meant
    [InlineData(0.1f, 0.55f, 0, 1)] // the car above reaches there with its first box
    [InlineData(2, 0, -1, -1)]
    public void A_touch_means_one_car(float x, float y, int carX, int carY)
    {
        var found = _board.Colliders.Find(At(x, y));
        Assert.Equal(new BoardPosition(carX, carY), found?.BoardPosition ?? new BoardPosition(-1, -1));
    }

    [Fact]
    public void A_car_that_drives_past_takes_no_tap_from_the_one_behind_it()
    {
        var driving = _board[0, 0].BoardItem!;
        driving.GetComponent<BoardItemInteractionComponent>()!.SetClickStrategy(new StackClickedStrategy());
        driving.BoardItemView!.Transform.Position = _board[0, 1].WorldPosition;

        Assert.Equal(new BoardPosition(0, 1), _board.Colliders.Find(At(0, 1))?.BoardPosition);
    }

    [Fact]
    public void A_recycled_car_is_out_of_reach_even_after_it_moved()
    {
        var car = _board[0, 0].BoardItem!;
        ((BasicCarBoardItemView)car.BoardItemView!).ChangePosition(new BoardPosition(0, 5));
        _board[0, 0].RecycleBoardItem();
        car.Recycle();

        Assert.DoesNotContain(_board.Colliders.RowOrderedCollidersList, row => row.Exists(collider => collider.BoardPosition.y == 5));
    }

    [Fact]
    public void A_pooled_car_comes_back_fresh()
    {
        var car = _board[0, 0].BoardItem!;
        int number = car.InstanceId;
        Assert.True(car.IsEnabled);
        _board[0, 0].RecycleBoardItem();

        _board.Put(0, 0, 'G');
        var again = _board[0, 0].BoardItem!;

        Assert.Same(car, again);
        Assert.True(again.InstanceId > number);
        Assert.False(again.IsEnabled);
        Assert.True(again.BoardItemView!.Object.IsActive);
    }

    private Ray At(float x, float y) => new(_board[0, 0].WorldPosition + new Vector3(x, y, -10), Vector3.UnitZ);
}
