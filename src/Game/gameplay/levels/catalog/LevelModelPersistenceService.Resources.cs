using Modules.Contexts.Application.Levels;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>For authors: fetches level files into the folder "Resources" of the player's data, to be built into the game from there.</summary>
public sealed partial class LevelModelPersistenceService
{
    private const int SeedsPerRequest = 120;

    public IReadOnlyList<string> GetAllSeedsFromResources() => _levelsInResources.Seeds;

    /// <summary>All boards that these levels may offer. False when some are missing.</summary>
    public Task<bool> DownloadAndPersistLevelConfigModelsToResources(IEnumerable<LevelConfigModel> configModels) =>
        DownloadAndPersistSplitLevelsToResources(configModels.SelectMany(config => config.Seeds.Concat(config.DlbSeeds)).SelectMany(seeds => seeds));

    public async Task<bool> DownloadAndPersistSplitLevelsToResources(IEnumerable<string> seeds)
    {
        bool isComplete = true;
        foreach (string[] some in seeds.Distinct().Chunk(SeedsPerRequest))
        {
            var batch = new LevelBatch(0, 0);
            batch.Seeds.AddRange(some);
            var texts = await levelModelRemoteService.GetGivenSeedsAsString(batch.Seeds) ?? [];
            isComplete &= (await SaveReadable(texts, batch, $"Resources/{ResourcesDirectoryName}")).Count == some.Length;
        }

        return isComplete;
    }
}
