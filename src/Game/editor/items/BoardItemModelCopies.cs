using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Copies that share nothing with their original, so that a board can be drawn on while a copy of it is played or saved.</summary>
public static class BoardItemModelCopies
{
    public static BoardItemModel Copy(this BoardItemModel item) => item switch
    {
        BasicCarBoardItemModel car => new BasicCarBoardItemModel
        {
            BasicCarType = car.BasicCarType, KeyModel = car.KeyModel is { } key ? new KeyModel { KeyId = key.KeyId } : null,
        },
        QuestionMarkBoardItemModel box => new QuestionMarkBoardItemModel { BoardItemModel = box.BoardItemModel.Copy() },
        TunnelBoardItemModel tunnel => new TunnelBoardItemModel
        {
            BoardItemModels = tunnel.BoardItemModels.ConvertAll(Copy),
            TargetBoardPosition = tunnel.TargetBoardPosition.Copy(),
            TunnelCurtainModel = tunnel.TunnelCurtainModel?.Copy(),
        },
        CrossroadBoardItemModel crossroad => new CrossroadBoardItemModel
        {
            BoardItemModels = crossroad.BoardItemModels.ConvertAll(Copy), TargetBoardPosition = crossroad.TargetBoardPosition.Copy(),
        },
        ElevatorBoardItemModel elevator => ElevatorUtils.CopyElevatorBoardItemModel(elevator),
        WallBoardItemModel => new WallBoardItemModel { Type = item.Type },
        _ => LevelModelUtils.Copy(item),
    };

    public static BoardPosition ToBoardPosition(this BoardPositionModel position) => new(position.X, position.Y);

    public static BoardPositionModel Copy(this BoardPositionModel position) => new() { X = position.X, Y = position.Y };

    public static TunnelCurtainModel Copy(this TunnelCurtainModel curtain) => new()
    {
        CurtainLength = curtain.CurtainLength, CurtainBoardPositions = curtain.CurtainBoardPositions.ConvertAll(Copy), KeyId = curtain.KeyId,
    };
}

public static class ElevatorUtils
{
    public static ElevatorBoardItemModel CopyElevatorBoardItemModel(ElevatorBoardItemModel elevatorBoardItemModel) => new()
    {
        ElevatorPositions = elevatorBoardItemModel.ElevatorPositions.ConvertAll(BoardItemModelCopies.Copy),
        ElevatorLayerModels = elevatorBoardItemModel.ElevatorLayerModels.ConvertAll(CopyLayer),
    };

    /// <summary>What can't rise, such as a tunnel, leaves its cell free.</summary>
    public static ElevatorLayerModel CopyLayer(ElevatorLayerModel layer) => new()
    {
        ElevatorContentModels = layer.ElevatorContentModels.ConvertAll(content => new ElevatorContentModel
        {
            BoardPositionModel = content.BoardPositionModel.Copy(),
            BoardItemModel = content.BoardItemModel is BasicCarBoardItemModel or WallBoardItemModel or QuestionMarkBoardItemModel
                ? content.BoardItemModel.Copy()
                : null,
        }),
    };
}
