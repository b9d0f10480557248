using Engine.Animation;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Keeps what is in the box, and breaks it.</summary>
public sealed class QuestionMarkDisappearComponent(QuestionMarkAnimationConfig config) : IBreakableBox, ICarHolder
{
    private readonly QuestionMarkDisappearAnimation _animation = new(config);
    private IBoardItem _boardItem = null!;
    private LiveBoard _board = null!;
    private BasicCarBoardItemModel _hidden = null!;

    public void Initialize(IBoardItem boardItem) => _boardItem = boardItem;

    public void SetBasicCarBoardItemModel(BoardItemModel boardItemModel, LiveBoard board) =>
        (_hidden, _board) = ((BasicCarBoardItemModel)boardItemModel, board);

    public BasicCarBoardItemModel GetHidedBoardItemModel() => _hidden;

    public IEnumerable<BasicCarType> GetCarTypes() => [_hidden.BasicCarType];

    public void DisappearQuestionMarkAndAddNewItemToCell(Cell cell)
    {
        cell.RemoveQuestionMark();
        var car = _board.Spawner.AddBoardItemToCell(cell.BoardPosition, _hidden)!;
        if (cell.PathProperties.IsPathFound)
            car.GetComponent<BoardItemInteractionComponent>()!.EnableItem();
        if (cell.IsBlockedByCurtain)
        {
            // Nobody sees it; the curtain will show the car.
            var concealed = car.GetComponent<BlastMechanicBoardItemMoveComponent>()!;
            concealed.Block();
            concealed.DeactivateBlockedItem();
            _boardItem.Destroy();
        }
        else
        {
            _board.Follow(_animation.DisappearSequence(_boardItem, _hidden.BasicCarType, isTakenOut: false, _board.Services.Particles));
            ShowWhenBroken(car);
        }

        SignalBus.Get<QuestionMarkDisappearedSignal>().Invoke();
    }

    /// <summary>The magnet takes the car out. Boxes beside this one break in turn.</summary>
    public IBoardItem DisappearQuestionMark(Cell cell)
    {
        cell.RemoveBoardItem(triggerNeighbours: true);
        var car = _board.Spawner.SpawnBoardItem(cell, _hidden)!;
        _board.Follow(_animation.DisappearSequence(_boardItem, _hidden.BasicCarType, isTakenOut: true, _board.Services.Particles));
        return car;
    }

    private void ShowWhenBroken(IBoardItem car)
    {
        var view = car.BoardItemView!.Object;
        view.SetActive(false);
        _board.Follow(Tween.Delay(config.ShowCarDelay, Show, view).OnKill(() => view.SetActive(true)));

        void Show()
        {
            view.SetActive(true);
            car.GetComponent<ICarMotion>()!.PlayOnQuestionMarkOpenAnimation();
        }
    }
}

/// <summary>Gives the box's car to the magnet.</summary>
public sealed class QuestionMarkMagnetComponent(QuestionMarkDisappearComponent box) : IMagnetSource
{
    public MagnetItemPlace MagnetItemPlace => MagnetItemPlace.QuestionMark;

    public bool TryGetItem(Cell cell, BasicCarType carType, out IBoardItem? boardItem)
    {
        boardItem = box.GetHidedBoardItemModel().BasicCarType == carType ? box.DisappearQuestionMark(cell) : null;
        return boardItem is not null;
    }
}
