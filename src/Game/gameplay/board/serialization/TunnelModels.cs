using Newtonsoft.Json;

namespace Modules.Contexts.GamePlay.Serialization;

public sealed class TunnelBoardItemModel() : BoardItemModel(BoardItemType.Tunnel)
{
    /// <summary>The queue; the first entry comes out first.</summary>
    [JsonProperty("BIMS")] public List<BoardItemModel> BoardItemModels { get; set; } = [];

    /// <summary>The cell in front of the tunnel, and so also the way it faces.</summary>
    [JsonProperty("TBP")] public BoardPositionModel TargetBoardPosition { get; set; } = null!;
    [JsonProperty("TCM")] public TunnelCurtainModel? TunnelCurtainModel { get; set; }
}

public sealed class TunnelCurtainModel
{
    [JsonProperty("CL")] public int CurtainLength { get; set; }
    [JsonProperty("CBP")] public List<BoardPositionModel> CurtainBoardPositions { get; set; } = [];
    [JsonProperty("KI")] public int KeyId { get; set; }
}
