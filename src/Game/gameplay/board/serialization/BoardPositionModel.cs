using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.GamePlay.Serialization;

public sealed class BoardPositionModel
{
    [JsonProperty("x")] public int X { get; set; }
    [JsonProperty("y")] public int Y { get; set; }
}

public static class BoardPositions
{
    public static BoardPositionModel ToBoardPositionModel(this BoardPosition position) => new() { X = position.x, Y = position.y };
}
