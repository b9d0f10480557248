using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>The rules that lead from a level number to the seeds of its boards.</summary>
public static class LevelChoice
{
    public static LevelConfigModel? Find(CorvelRemoteConfigs configs, int level)
    {
        var regular = configs.LevelsConfig.LevelConfigModels;
        if (level <= regular.Count)
            return regular[Math.Max(0, level - 1)];
        var loop = configs.LoopLevelsConfig.LevelConfigModels;
        return loop.Count == 0 ? null : loop[(level - 1 - regular.Count) % loop.Count];
    }

    /// <summary>
    /// Each retry takes the next candidate; whoever has seen all of them gets one that was not played last time. Players who keep
    /// failing get a relief board.
    /// </summary>
    public static List<string> SelectSeeds(LevelConfigModel config, int retryCount, IReadOnlyCollection<string> lastSeeds, Random random)
    {
        if (config.DlbSeeds.Count > 0 && config.DlbSeeds[0].Count > 0 && retryCount >= config.DlbCap)
            return [Select(config.DlbSeeds[0], retryCount - config.DlbCap, lastSeeds, random)];
        return config.Seeds.ConvertAll(candidates => Select(candidates, retryCount, lastSeeds, random));
    }

    private static string Select(List<string> candidates, int index, IReadOnlyCollection<string> lastSeeds, Random random)
    {
        if (index < candidates.Count)
            return candidates[index];
        var fresh = candidates.FindAll(seed => !lastSeeds.Contains(seed));
        var pool = fresh.Count > 0 ? fresh : candidates;
        return pool[random.Next(100) % pool.Count];
    }
}
