using Engine.Hosting;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Decides which levels are played in this run. An answer that comes later is for the next start.</summary>
public sealed class CorvelRemoteConfigsResolver(
    FirebaseRemoteConfigs firebaseRemoteConfigs, HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig,
    CorvelConfigPersistenceService corvelConfigPersistenceService)
{
    private readonly CorvelRemoteConfigFetcher _fetcher = new(
        firebaseRemoteConfigs, new CorvelRemoteConfigsRemoteService(httpProxy, backendEnvironmentConfig));

    private CorvelRemoteConfigs? _corvelRemoteConfigs;

    public async Task<CorvelRemoteConfigs> FetchAndResolveConfig()
    {
        try
        {
            if ((await _fetcher.FetchCorvelRemoteConfigsWithTimeout()).Success)
            {
                ResolveAndCacheConfig();
                return _corvelRemoteConfigs!;
            }
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException(e.Message, "CorvelRemoteConfigsResolver FetchAndResolveConfig"));
        }

        if (!corvelConfigPersistenceService.TryGetCachedCorvelConfigsOrFallback(out var configs))
            EventSender.Instance.SendDefaultCorvelRemoteConfigsEvent();
        _fetcher.ContinueFetchingCorvelRemoteConfigsInBackground(ResolveAndCacheConfig);
        return configs;
    }

    /// <exception cref="InvalidDataException">These levels can't be played. They would fail at every start, so they are not kept.</exception>
    public void ResolveAndCacheConfig()
    {
        var response = _fetcher.CorvelRemoteConfigsResponse!;
        var configs = new CorvelRemoteConfigs
        {
            LevelsConfig = response.LevelsConfig!,
            LoopLevelsConfig = response.LoopLevelsConfig!,
            BlockerIntroConfigModel =
                response.BlockerIntroLevelsConfig ?? corvelConfigPersistenceService.GetDefaultCorvelRemoteConfigs().BlockerIntroConfigModel,
            ApplicationVersion = World.Current.Device.Version,
        };
        if (!configs.IsPlayable())
            throw new InvalidDataException("The answer has levels without boards.");
        _corvelRemoteConfigs = configs;
        corvelConfigPersistenceService.CacheCorvelConfigs(configs);
    }
}
