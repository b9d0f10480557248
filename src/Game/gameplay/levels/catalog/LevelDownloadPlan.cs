using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Decides once a second which level files to fetch: those of the next 25 to 50 levels, one batch at a time.</summary>
/// <param name="introductionSeeds">The boards that a level has instead of its own, if any.</param>
public sealed class LevelDownloadPlan(Func<string, bool> isCached, Func<int, IReadOnlyList<string>>? introductionSeeds = null)
{
    private const int FirstLevelToDownload = 6;
    private const int SeedsPerBatch = 120;
    private const int Ahead = 50;
    private const int Reserve = 25;
    private const double LongestCoolDown = 200;

    private readonly LevelBatches _batches = new();
    private DateTime _coolDownEndTime;
    private double _coolDown = 2;

    public LevelBatch? Next(CorvelRemoteConfigs configs, int level, DateTime now)
    {
        if (level + Reserve >= _batches.MaxToLevel)
        {
            int from = Math.Max(level, _batches.MaxToLevel + 1);
            _batches.AddBatches(Plan(configs, from, level + Ahead), level + Ahead);
            return null;
        }

        if (_batches.IsEmpty || _coolDownEndTime > now || _batches.IsAllDownloadedAndSaved || _batches.AnyDownloading)
            return null;
        if (_batches.AnyFailed)
        {
            _coolDownEndTime = now.AddSeconds(_coolDown);
            _coolDown = Math.Min(LongestCoolDown, _coolDown * 2);
            _batches.ResetFailed();
            return null;
        }

        return _batches.BatchesToDownload.Find(batch => batch.ToLevel >= level && !batch.IsDownloadedAndSaved);
    }

    private List<LevelBatch> Plan(CorvelRemoteConfigs configs, int from, int to)
    {
        List<LevelBatch> batches = [];
        HashSet<string> seeds = [];
        for (int level = Math.Max(from, FirstLevelToDownload); level <= to; level++)
            if (LevelChoice.Find(configs, level) is { } config)
                seeds.UnionWith(introductionSeeds?.Invoke(level) is { Count: > 0 } own ? own : config.Seeds.Concat(config.DlbSeeds).SelectMany(list => list));
        foreach (string seed in seeds)
        {
            if (!LevelConfigModel.IsSeed(seed) || isCached(seed))
                continue;
            if (batches.Count == 0 || batches[^1].Count == SeedsPerBatch)
                batches.Add(new LevelBatch(from, to));
            batches[^1].AddSeed(seed);
        }

        return batches;
    }
}
