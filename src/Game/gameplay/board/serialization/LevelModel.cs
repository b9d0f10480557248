using Newtonsoft.Json;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>A level file: one board.</summary>
public sealed class LevelModel
{
    [JsonProperty("LID")] public string? LevelId { get; set; }
    [JsonProperty("GW")] public int GridWidth { get; set; }
    [JsonProperty("GH")] public int GridHeight { get; set; }
    [JsonProperty("CGM")] public CellGridModel CellGridModel { get; set; } = new();
}

public sealed class CellGridModel
{
    [JsonProperty("H")] public int Height { get; set; }
    [JsonProperty("W")] public int Width { get; set; }

    /// <summary>The described cells in any order; all others are empty.</summary>
    [JsonProperty("CMS")] public List<CellModel> CellModels { get; set; } = [];
}

public sealed class CellModel
{
    [JsonProperty("BP")] public BoardPositionModel BoardPositionModel { get; set; } = null!;
    [JsonProperty("BIM")] public BoardItemModel? BoardItemModel { get; set; }

    /// <summary>What lies over the cell and its item: an elevator.</summary>
    [JsonProperty("OBIM")] public BoardItemModel? OverBoardItemModel { get; set; }
}
