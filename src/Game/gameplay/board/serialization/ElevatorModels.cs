using Newtonsoft.Json;

namespace Modules.Contexts.GamePlay.Serialization;

public sealed class ElevatorBoardItemModel() : BoardItemModel(BoardItemType.Elevator)
{
    [JsonProperty("EPS")] public List<BoardPositionModel> ElevatorPositions { get; set; } = [];

    /// <summary>The layers still below the board; the first rises first.</summary>
    [JsonProperty("ELMS")] public List<ElevatorLayerModel> ElevatorLayerModels { get; set; } = [];
}

public sealed class ElevatorLayerModel
{
    [JsonProperty("ECMS")] public List<ElevatorContentModel> ElevatorContentModels { get; set; } = [];
}

public sealed class ElevatorContentModel
{
    [JsonProperty("BPM")] public BoardPositionModel BoardPositionModel { get; set; } = null!;
    [JsonProperty("BIM")] public BoardItemModel? BoardItemModel { get; set; }
}
