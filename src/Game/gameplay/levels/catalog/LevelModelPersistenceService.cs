using Engine.Hosting;
using Engine.Storage;
using Engine.Time;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>The level files on this device: built-in ones, and those fetched ahead of need.</summary>
public sealed partial class LevelModelPersistenceService(
    RemoteConfigs remoteConfigs, LevelModelRemoteService levelModelRemoteService, IPlayerService playerService, CustomUpdater customUpdater,
    BoostersService boosters)
    : IInitializable, IDataInitializable, ISecondUpdate, IDisposable
{
    private const string PersistentDirectoryName = "Levels";
    private const string ResourcesDirectoryName = "DefaultLevels";
    private const string CatalogFileName = "levelcatalog";

    private LevelCatalog _levelsInResources = null!;
    private LevelCatalog _levelsInPersistentPath = null!;
    private HashSet<string>? _known;
    private LevelDownloadPlan _plan = null!;
    private bool _isCanceled;

    public void Initialize()
    {
        _plan = new LevelDownloadPlan(IsCached, boosters.GetBoosterSeedIds);
        customUpdater.AddSecondUpdate(this);
    }

    public void InitializeData()
    {
        _levelsInResources = Read(Resources.Text(CatalogFileName));
        _levelsInPersistentPath = Read(PersistentData.TryLoad(PersistentDirectoryName, CatalogFileName, out string? text) ? text : null);
        _known = [.. _levelsInResources.Seeds, .. _levelsInPersistentPath.Seeds];
    }

    public void Dispose()
    {
        _isCanceled = true;
        customUpdater.RemoveSecondUpdate(this);
    }

    public void SecondUpdate()
    {
        var now = World.Current.Clock.UtcNow;
        if (_plan.Next(remoteConfigs.CorvelRemoteConfigs, playerService.GetLevel(), now) is { } batch)
            TryDownloadAndPersistBatch(batch).Forget();
    }

    public bool IsInPersistentPath(string seed) => _levelsInPersistentPath.Seeds.Contains(seed);

    public bool IsInResources(string seed) => _levelsInResources.Seeds.Contains(seed);

    public bool IsCached(string seed) => !string.IsNullOrEmpty(seed) && _known is not null && _known.Contains(seed);

    /// <summary>None when the file is missing, is no level or can't be played.</summary>
    public LevelModel? GetLevelModelFromPersistentPath(string fileName) =>
        PersistentData.TryLoad(PersistentDirectoryName, fileName, out string? text) ? Parse(text) : null;

    public LevelModel? GetDefaultLevelFromResources(string seed) => Parse(Resources.Text($"{ResourcesDirectoryName}/{seed}"));

    public void ResetForDebugger() => _plan = new LevelDownloadPlan(IsCached, boosters.GetBoosterSeedIds);

    private static LevelModel? Parse(string? text)
    {
        if (text is null)
            return null;
        try
        {
            return LevelModelUtils.Read(text) is var level && BoardFaults.Of(level).Count == 0 ? level : null;
        }
        catch (LevelFileException)
        {
            return null;
        }
    }

    private static LevelCatalog Read(string? text)
    {
        try
        {
            return text is null ? new LevelCatalog() : Json.Read<LevelCatalog>(text) ?? new LevelCatalog();
        }
        catch (JsonException)
        {
            return new LevelCatalog(); // what it listed is fetched again
        }
    }

    /// <summary>Files come in the order in which they were asked for. Where some are missing, only a file's own name tells which it is.</summary>
    private static string? FindSeed(LevelModel level, int place, int count, LevelBatch batch) =>
        level.LevelId is { } name && batch.Seeds.Contains(name) ? name : count == batch.Count ? batch.Seeds[place] : null;

    /// <summary>A board that can't be read would be chosen and missing; uncatalogued, a built-in one is played in its place.</summary>
    private static async Task<List<string>> SaveReadable(List<string> texts, LevelBatch batch, string directory)
    {
        List<string> readable = [];
        for (int i = 0; i < texts.Count; i++)
        {
            if (Parse(texts[i]) is not { } level || FindSeed(level, i, texts.Count, batch) is not { } seed)
                continue;
            await PersistentData.SaveAsync(texts[i], directory, LevelModelUtils.GetFileName(seed));
            readable.Add(seed);
            await World.Current.Time.Delay(0.05);
        }

        return readable;
    }

    private async Task TryDownloadAndPersistBatch(LevelBatch batch)
    {
        batch.IsRequestedToDownload = true;
        try
        {
            var texts = await levelModelRemoteService.GetGivenSeedsAsString(batch.Seeds);
            if (texts is not { Count: > 0 } || _isCanceled)
            {
                batch.SetFailed();
                return;
            }

            var readable = await SaveReadable(texts, batch, PersistentDirectoryName);
            var catalog = new LevelCatalog { Seeds = [.. _levelsInPersistentPath.Seeds, .. readable] };
            await PersistentData.SaveAsync(Json.Write(catalog, isIndented: true), PersistentDirectoryName, CatalogFileName);
            _levelsInPersistentPath = catalog;
            _known!.UnionWith(readable);
            batch.SetDownloaded();
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(e);
            batch.SetFailed(); // it is asked for again later
        }
    }
}
