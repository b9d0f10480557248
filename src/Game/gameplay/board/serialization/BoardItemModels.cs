using Newtonsoft.Json;

namespace Modules.Contexts.GamePlay.Serialization;

public abstract class BoardItemModel(BoardItemType type)
{
    [JsonProperty("BIT")] public BoardItemType Type { get; set; } = type;
}

public sealed class BasicCarBoardItemModel() : BoardItemModel(BoardItemType.BasicCar)
{
    [JsonProperty("CRT")] public BasicCarType BasicCarType { get; set; }
    [JsonProperty("KM", Order = 1)] public KeyModel? KeyModel { get; set; }
}

public sealed class KeyModel
{
    /// <summary>Opens the curtain with the same number.</summary>
    [JsonProperty("KI")] public int KeyId { get; set; }
}

public sealed class WallBoardItemModel() : BoardItemModel(BoardItemType.Wall);

public sealed class QuestionMarkBoardItemModel() : BoardItemModel(BoardItemType.QuestionMark)
{
    /// <summary>The car hidden in the box.</summary>
    [JsonProperty("BIM")] public BoardItemModel BoardItemModel { get; set; } = null!;
}

/// <summary>Read and edited, never built with its numbers: a barrier in play is only an obstacle.</summary>
public sealed class BarrierBoardItemModel() : BoardItemModel(BoardItemType.Barrier)
{
    [JsonProperty("CRT")] public BasicCarType BasicCarType { get; set; }
    [JsonProperty("CRC")] public int CarCount { get; set; }
}

public sealed class CrossroadBoardItemModel() : BoardItemModel(BoardItemType.Crossroad)
{
    /// <summary>The queue; the first entry comes out first.</summary>
    [JsonProperty("BIMS")] public List<BoardItemModel> BoardItemModels { get; set; } = [];
    [JsonProperty("TBP")] public BoardPositionModel TargetBoardPosition { get; set; } = null!;
}
