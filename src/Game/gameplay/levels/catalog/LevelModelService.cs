using Engine.Hosting;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Levels;

public sealed class LevelModelService(
    RemoteConfigs remoteConfigs, CorvelConfigPersistenceService defaults, LevelModelPersistenceService files, IPlayerService player,
    BoostersService boosters)
    : ILevelModelService
{
    private (string? Seed, Task<LevelModel?>? Level) _foreseen;

    public LevelAndLevelConfigModel GetLevelAndLevelConfigModelAsync(int level)
    {
        // Every board begins with the same chance, which would bring the same boards again and again.
        World.Current.Random = new Random(World.Current.Clock.UtcNow.Millisecond);
        var config = GetLevelConfigModel(level);
        var result = new LevelAndLevelConfigModel { LevelNameForUsers = $"Level {level}", LevelConfigModel = config };
        var seeds = SelectIntroductionSeeds(level) ?? SelectSeeds(config);
        for (int i = 0; i < seeds.Count; i++)
        {
            string seed = seeds[i];
            var model = Load(seed);
            if (model is null)
            {
                seed = FallbackSeed(level, i);
                model = files.GetDefaultLevelFromResources(seed)
                    ?? throw new InvalidOperationException($"The built-in level file \"{seed}\" of level {level} is missing.");
            }

            result.LevelModels.Add(model);
            result.SelectedSeedIds.Add(seed);
        }

        return result;
    }

    public Task<LevelModel?> Foresee(int level)
    {
        var config = GetLevelConfigModel(level);
        string seed = (SelectIntroductionSeeds(level) ?? SelectSeeds(config, new Random(0)))[0];
        bool isDownloaded = files.IsInPersistentPath(seed);
        if (_foreseen.Seed != seed)
            _foreseen = (seed, World.Current.Backstage.Make(() => isDownloaded
                ? files.GetLevelModelFromPersistentPath(LevelModelUtils.GetFileName(seed))
                : files.GetDefaultLevelFromResources(seed)));
        return _foreseen.Level!;
    }

    public LevelDifficultyType GetLevelDifficulty(int level)
    {
        var config = GetLevelConfigModel(level);
        bool isPlayable = SelectSeeds(config).TrueForAll(files.IsCached);
        return (isPlayable ? config : DefaultConfig(level)).GetLevelDifficulty();
    }

    public LevelConfigModel GetLevelConfigModel(int level) =>
        LevelChoice.Find(remoteConfigs.CorvelRemoteConfigs, level) ?? DefaultConfig(level);

    public bool TryGetBlockerTypeToIntroduce(int level, int splitIndex, out BoardItemType blockerType)
    {
        var intro = remoteConfigs.CorvelRemoteConfigs.BlockerIntroConfigModel;
        var place = (level, splitIndex + 1);
        blockerType = place switch
        {
            _ when place == (intro.QuestionMark, intro.QuestionMarkSplitNo) => BoardItemType.QuestionMark,
            _ when place == (intro.Tunnel, intro.TunnelSplitNo) => BoardItemType.Tunnel,
            _ when place == (intro.Elevator, intro.ElevatorSplitNo) => BoardItemType.Elevator,
            _ when place == (intro.TunnelCurtain, intro.TunnelCurtainSplitNo) => BoardItemType.TunnelCurtain,
            _ when place == (intro.Crossroad, intro.CrossroadSplitNo) => BoardItemType.Crossroad,
            _ => BoardItemType.BasicCar,
        };
        return blockerType != BoardItemType.BasicCar && World.Current.Settings.GetInt(IntroducedKey(blockerType)) != 1;
    }

    public void SaveBlockerIsIntroduced(BoardItemType blockerType) => World.Current.Settings.SetInt(IntroducedKey(blockerType), 1);

    private static string IntroducedKey(BoardItemType blockerType) => $"{blockerType}Introduced";

    private List<string> SelectSeeds(LevelConfigModel config, Random? random = null) =>
        LevelChoice.SelectSeeds(config, player.GetRetryCount(), player.GetLastSelectedSeedIds(), random ?? World.Current.Random);

    /// <summary>Boosters are introduced on boards of their own. One that can't be had gives way to the one that ships.</summary>
    private List<string>? SelectIntroductionSeeds(int level)
    {
        string? seed = boosters.SelectBoosterSeedIdForLevel(level, isDefault: false);
        if (seed is not null && !files.IsCached(seed))
            seed = boosters.SelectBoosterSeedIdForLevel(level, isDefault: true);
        return seed is null ? null : [seed];
    }

    private LevelModel? Load(string seed)
    {
        var (foreseen, level) = _foreseen;
        _foreseen = default; // a board may change its model while it is played
        if (foreseen == seed && level is { IsCompletedSuccessfully: true } && level.GetAwaiter().GetResult() is { } ready)
            return ready;
        if (!files.IsInPersistentPath(seed))
            return files.IsInResources(seed) ? files.GetDefaultLevelFromResources(seed) : null;
        if (files.GetLevelModelFromPersistentPath(LevelModelUtils.GetFileName(seed)) is { } downloaded)
            return downloaded;
        EventSender.Instance.SendPersistentSeedLoadFailedEvent(seed);
        return null;
    }

    private LevelConfigModel DefaultConfig(int level) =>
        LevelChoice.Find(defaults.GetDefaultCorvelRemoteConfigs(), level)
        ?? throw new InvalidOperationException($"The built-in configuration has no level {level}.");

    private string FallbackSeed(int level, int board)
    {
        var seeds = SelectSeeds(DefaultConfig(level));
        return seeds[board < seeds.Count ? board : 0];
    }
}
