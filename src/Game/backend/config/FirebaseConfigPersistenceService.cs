using Engine.Hosting;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>The tuning documents: the cached set of this version, else the built-in one.</summary>
public sealed class FirebaseConfigPersistenceService(string applicationVersion)
{
    private const string CachedDirectoryName = "Configs";
    private const string CachedFileName = "CachedRemoteConfigs";

    private readonly ConfigCache<FirebaseRemoteConfigs> _cache =
        new(CachedDirectoryName, CachedFileName, applicationVersion, configs => configs.ApplicationVersion);

    private Task<FirebaseRemoteConfigs>? _defaultConfigs;

    /// <summary>Begins to read the built-in documents on another core. Who asks for them too early waits.</summary>
    public void ReadAhead() => _defaultConfigs ??= World.Current.Backstage.Make(DefaultConfigs.LoadAll<FirebaseRemoteConfigs>);

    public void CacheConfigs(FirebaseRemoteConfigs remoteConfigs) => _cache.Save(remoteConfigs);

    public bool IsCached() => _cache.Exists;

    public FirebaseRemoteConfigs GetRemoteConfigs()
    {
        if (_cache.Load() is not { } cached)
            return GetDefaultConfigs();
        // An empty document would leave the player without lives and everything free.
        if (cached.GameEconomyModel.MaxLifeAmount <= 0)
            cached.GameEconomyModel = GetDefaultConfigs().GameEconomyModel;
        return cached;
    }

    public FirebaseRemoteConfigs GetDefaultConfigs()
    {
        ReadAhead();
        return _defaultConfigs!.GetAwaiter().GetResult();
    }

    public string? GetCachedApplicationVersion() => _cache.CachedVersion;
}
