using System.Reflection;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Levels;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>The configuration of this run. Values that arrive later count from the next start.</summary>
public sealed class RemoteConfigs
{
    public FirebaseRemoteConfigs FirebaseRemoteConfigs { get; set; } = new();

    public CorvelRemoteConfigs CorvelRemoteConfigs { get; set; } = new();

    public void SetCorvelRemoteConfigs(CorvelRemoteConfigs fallBackCorvelRemoteConfigs) =>
        CorvelRemoteConfigs = fallBackCorvelRemoteConfigs;
}

/// <summary>
/// One model for each document. A feature adds its own in its folder, as a part of this class; the built-in document of the same name
/// lies in content/configs.
/// </summary>
public sealed partial class FirebaseRemoteConfigs
{
    /// <summary>The documents in their order. The switches are single values and no document.</summary>
    internal static readonly PropertyInfo[] Documents =
        [.. typeof(FirebaseRemoteConfigs).GetProperties().Where(property => property.PropertyType.IsClass && property.PropertyType != typeof(string))];

    public RootLevelConfigModel RootLevelConfigModel { get; set; } = new();

    public ServerCommunicationModel ServerCommunicationModel { get; set; } = new();

    public BELevelConfig BELevelConfig { get; set; } = new();

    public BELevelConfigV2 BELevelConfigV2 { get; set; } = new();

    /// <summary>The game version that fetched the set; none for the built-in one.</summary>
    public string? ApplicationVersion { get; set; }
}

/// <summary>Which levels are played in which order.</summary>
public sealed class CorvelRemoteConfigs
{
    public LevelsConfig LevelsConfig { get; set; } = new();

    public LoopLevelsConfig LoopLevelsConfig { get; set; } = new();

    public BlockerIntroConfigModel BlockerIntroConfigModel { get; set; } = new();

    public string? ApplicationVersion { get; set; }

    /// <summary>Every level has boards, and each of them a candidate that can be a level file.</summary>
    public bool IsPlayable() =>
        this is { LevelsConfig.LevelConfigModels: { Count: > 0 } regular, LoopLevelsConfig.LevelConfigModels: { } loop }
        && regular.Concat(loop).All(level => level is { Seeds.Count: > 0, DlbSeeds: not null }
            && level.Seeds.TrueForAll(candidates => candidates is { Count: > 0 })
            && level.Seeds.Concat(level.DlbSeeds).All(candidates => candidates is not null && candidates.TrueForAll(LevelConfigModel.IsSeed)));
}
