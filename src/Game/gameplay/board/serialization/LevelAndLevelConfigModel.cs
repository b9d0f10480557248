using Modules.Contexts.Application.Levels;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>Everything that one level start needs.</summary>
public sealed class LevelAndLevelConfigModel
{
    public string LevelNameForUsers { get; set; } = "";
    public LevelConfigModel LevelConfigModel { get; set; } = new();

    /// <summary>One board each, in the order of play.</summary>
    public List<LevelModel> LevelModels { get; set; } = [];
    public List<string> SelectedSeedIds { get; set; } = [];
}
