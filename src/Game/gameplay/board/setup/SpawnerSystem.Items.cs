using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Cars and walls. What a blocker needs when it comes onto the board, its kind knows.</summary>
public sealed partial class SpawnerSystem
{
    /// <summary>Builds the item at the cell's place without putting it into the cell.</summary>
    public IBoardItem? SpawnBoardItem(Cell cell, BoardItemModel? boardItemModel) => boardItemModel switch
    {
        null => null,
        BasicCarBoardItemModel car => AddAndGetBasicCarBoardItem(cell, car),
        { Type: BoardItemType.Wall } => SpawnWall(BoardItemType.Wall, cell.WorldPosition),
        _ => BlockerKinds.Of(boardItemModel.Type) is { } kind ? SpawnBlocker(kind, cell, boardItemModel) : null,
    };

    private IBoardItem AddAndGetBasicCarBoardItem(Cell cell, BasicCarBoardItemModel model)
    {
        var car = boardItemFactory.GetBasicCar(model.BasicCarType);
        car.BoardItemView!.BoardItemCollider?.Initialize(cell.BoardPosition, board.Services.Strategies.BoardClickedStrategy);
        car.GetComponent<BasicCarKeyComponent>()!.SetKeyModel(model.KeyModel, board);
        Place(cell.WorldPosition, car, board.Services.Strategies.BasicCarEnableStrategy);
        car.CanPreventLevelEnd = true;
        return car;
    }

    private IBoardItem SpawnWall(BoardItemType type, Vector3 place) =>
        Place(place, boardItemFactory.Get(type), board.Services.Strategies.WallEnableStrategy);

    private IBoardItem SpawnBlocker(BlockerKind kind, Cell cell, BoardItemModel model)
    {
        var blocker = Place(cell.WorldPosition, boardItemFactory.Get(kind.Type), kind.StrategyOf(board.Services.Strategies));
        kind.SetUp(blocker, model, cell, board);
        return blocker;
    }

    /// <summary>As long as nobody says that it will leave, it doesn't stand between the player and the win.</summary>
    private IBoardItem Place(Vector3 place, IBoardItem boardItem, IBoardItemEnableStrategy enableStrategy)
    {
        boardItem.GetComponent<BoardItemInteractionComponent>()!.EnableStrategy = enableStrategy;
        boardItem.BoardItemView!.Transform.Position = place;
        boardItem.CanPreventLevelEnd = false;
        board.Services.Items.AddBoardItem(boardItem.InstanceId, boardItem);
        return boardItem;
    }
}
