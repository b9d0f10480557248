using Newtonsoft.Json;

namespace Modules.Contexts.GamePlay.Serialization;

public sealed class BoardPositionModel
{
    [JsonProperty("x")] public int X { get; set; }
    [JsonProperty("y")] public int Y { get; set; }
}
