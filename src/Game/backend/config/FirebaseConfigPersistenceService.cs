namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>The tuning documents: the cached set of this version, else the built-in one.</summary>
public sealed class FirebaseConfigPersistenceService(string applicationVersion)
{
    private const string CachedDirectoryName = "Configs";
    private const string CachedFileName = "CachedRemoteConfigs";

    private readonly ConfigCache<FirebaseRemoteConfigs> _cache =
        new(CachedDirectoryName, CachedFileName, applicationVersion, configs => configs.ApplicationVersion);

    private FirebaseRemoteConfigs? _defaultConfigs;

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

    public FirebaseRemoteConfigs GetDefaultConfigs() => _defaultConfigs ??= DefaultConfigs.LoadAll<FirebaseRemoteConfigs>();

    public string? GetCachedApplicationVersion() => _cache.CachedVersion;
}
