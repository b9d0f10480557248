using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>What each kind of item needs when it comes onto the board. A new kind gets its line here.</summary>
public sealed partial class SpawnerSystem
{
    /// <summary>Builds the item at the cell's place without putting it into the cell.</summary>
    public IBoardItem? SpawnBoardItem(Cell cell, BoardItemModel? boardItemModel) => boardItemModel?.Type switch
    {
        BoardItemType.BasicCar => AddAndGetBasicCarBoardItem(cell, (BasicCarBoardItemModel)boardItemModel),
        BoardItemType.Wall => SpawnObstacle(BoardItemType.Wall, cell.WorldPosition, board.Services.Strategies.WallEnableStrategy),
        BoardItemType.QuestionMark => AddAndGetQuestionMarkBoardItem(cell, (QuestionMarkBoardItemModel)boardItemModel),
        BoardItemType.Tunnel => AddAndGetTunnelBoardItem(cell, (TunnelBoardItemModel)boardItemModel),
        BoardItemType.Elevator => AddAndGetElevatorBoardItem(cell, (ElevatorBoardItemModel)boardItemModel),
        BoardItemType.Crossroad => AddAndGetCrossroadBoardItem(cell, (CrossroadBoardItemModel)boardItemModel),
        BoardItemType.Barrier => SpawnObstacle(BoardItemType.Barrier, cell.WorldPosition, board.Services.Strategies.BarrierEnableStrategy),
        _ => null,
    };

    /// <summary>Nothing takes an obstacle off the board, so none may stand between the player and the win.</summary>
    private IBoardItem SpawnObstacle(BoardItemType type, Vector3 place, IBoardItemEnableStrategy enableStrategy) =>
        Place(place, boardItemFactory.Get(type), enableStrategy, canPreventLevelEnd: false);

    private IBoardItem AddAndGetBasicCarBoardItem(Cell cell, BasicCarBoardItemModel model)
    {
        var car = boardItemFactory.GetBasicCar(model.BasicCarType);
        car.BoardItemView!.BoardItemCollider?.Initialize(cell.BoardPosition, board.Services.Strategies.BoardClickedStrategy);
        car.GetComponent<BasicCarKeyComponent>()!.SetKeyModel(model.KeyModel, board);
        return Place(cell.WorldPosition, car, board.Services.Strategies.BasicCarEnableStrategy, canPreventLevelEnd: true);
    }

    private IBoardItem AddAndGetQuestionMarkBoardItem(Cell cell, QuestionMarkBoardItemModel model)
    {
        var box = boardItemFactory.Get(BoardItemType.QuestionMark);
        box.GetComponent<QuestionMarkDisappearComponent>()!.SetBasicCarBoardItemModel(model.BoardItemModel, board);
        return Place(cell.WorldPosition, box, board.Services.Strategies.QuestionMarkEnableStrategy, canPreventLevelEnd: true);
    }

    private IBoardItem AddAndGetTunnelBoardItem(Cell cell, TunnelBoardItemModel model)
    {
        var tunnel = boardItemFactory.Get(BoardItemType.Tunnel);
        var exit = new BoardPosition(model.TargetBoardPosition.X, model.TargetBoardPosition.Y);
        tunnel.GetComponent<TunnelDirectionComponent>()!.SetDirection(exit - cell.BoardPosition);
        tunnel.GetComponent<TunnelBoardItemSpawnerComponent>()!.SetModel(model, board);
        tunnel.GetComponent<TunnelCurtainComponent>()!.SetCurtainModel(model.TunnelCurtainModel, board);
        return Place(cell.WorldPosition, tunnel, board.Services.Strategies.TunnelEnableStrategy, canPreventLevelEnd: model.BoardItemModels.Count > 0);
    }

    private IBoardItem AddAndGetCrossroadBoardItem(Cell cell, CrossroadBoardItemModel model)
    {
        var crossroad = boardItemFactory.Get(BoardItemType.Crossroad);
        crossroad.GetComponent<CrossroadDirectionComponent>()!.SetDirection(cell.BoardPosition);
        crossroad.GetComponent<CrossroadBoardItemSpawnerComponent>()!.SetModel(model, cell, board);
        return Place(cell.WorldPosition, crossroad, board.Services.Strategies.TunnelEnableStrategy, canPreventLevelEnd: model.BoardItemModels.Count > 0);
    }

    private IBoardItem AddAndGetElevatorBoardItem(Cell cell, ElevatorBoardItemModel model)
    {
        var elevator = Place(
            cell.WorldPosition, boardItemFactory.Get(BoardItemType.Elevator), board.Services.Strategies.TunnelEnableStrategy, canPreventLevelEnd: false);
        elevator.GetComponent<ElevatorItemSpawnerComponent>()!.SetModel(model, board);
        return elevator;
    }

    private IBoardItem Place(Vector3 place, IBoardItem boardItem, IBoardItemEnableStrategy enableStrategy, bool canPreventLevelEnd)
    {
        boardItem.GetComponent<BoardItemInteractionComponent>()!.EnableStrategy = enableStrategy;
        boardItem.BoardItemView!.Transform.Position = place;
        boardItem.CanPreventLevelEnd = canPreventLevelEnd;
        board.Services.Items.AddBoardItem(boardItem.InstanceId, boardItem);
        return boardItem;
    }
}
