using Engine.Hosting;
using Modules.Contexts.Application.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>The level configuration: the cached set of this version, else the built-in one.</summary>
public sealed class CorvelConfigPersistenceService(string applicationVersion)
{
    private const string CachedDirectoryName = "CorvelConfigs";
    private const string CachedCorvelRemoteConfigsFileName = "CorvelCachedRemoteConfigs";

    private readonly ConfigCache<CorvelRemoteConfigs> _cache =
        new(CachedDirectoryName, CachedCorvelRemoteConfigsFileName, applicationVersion, configs => configs.ApplicationVersion);

    private Task<CorvelRemoteConfigs>? _defaultCorvelRemoteConfigs;

    public void CacheCorvelConfigs(CorvelRemoteConfigs corvelRemoteConfigs) => _cache.Save(corvelRemoteConfigs);

    public bool IsCached(string fileName) => PersistentData.IsExist(CachedDirectoryName, fileName);

    public bool TryGetCachedCorvelConfigsOrFallback(out CorvelRemoteConfigs corvelRemoteConfigs)
    {
        var cached = _cache.Load();
        if (cached is not null && !cached.IsPlayable())
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(new InvalidDataException("The cached level configuration has levels without boards."));
            cached = null;
        }

        corvelRemoteConfigs = cached ?? GetDefaultCorvelRemoteConfigs();
        return cached is not null;
    }

    /// <summary>Begins to read the built-in documents on another core. Who asks for them too early waits.</summary>
    public void ReadAhead() => _defaultCorvelRemoteConfigs ??= World.Current.Backstage.Make(LoadDefaultCorvelRemoteConfigs);

    public CorvelRemoteConfigs GetDefaultCorvelRemoteConfigs()
    {
        ReadAhead();
        return _defaultCorvelRemoteConfigs!.GetAwaiter().GetResult();
    }

    public void ResetDefaultCorvelRemoteConfigs() => _defaultCorvelRemoteConfigs = Task.FromResult(LoadDefaultCorvelRemoteConfigs());

    private static CorvelRemoteConfigs LoadDefaultCorvelRemoteConfigs() => new()
    {
        LevelsConfig = DefaultConfigs.Load<LevelsConfig>("LevelsConfigv2"),
        LoopLevelsConfig = DefaultConfigs.Load<LoopLevelsConfig>(),
        BlockerIntroConfigModel = DefaultConfigs.Load<BlockerIntroConfigModel>(),
    };
}
