using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Puts together the configuration of this run. Whatever fails, there is one.</summary>
public sealed class RemoteConfigHandler(
    FirebaseInitializer firebaseInitializer, FirebaseConfigPersistenceService firebaseConfigPersistenceService,
    CorvelConfigPersistenceService corvelConfigPersistenceService, BackendEnvironmentConfig backendEnvironmentConfig, HttpProxy httpProxy)
{
    public async Task<RemoteConfigs> InitFirebaseAndEventSenderAndGetRemoteConfigs()
    {
        EventSender.Initialize(firebaseInitializer);
        EventSender.Instance.SendStartupSequenceEvent(0);
        await firebaseInitializer.InitializeFirebase();
        var fetcher = new FirebaseRemoteConfigFetcher(firebaseInitializer);
        await fetcher.InitializeAsync();
        var firebaseConfigs = new FirebaseRemoteConfigResolver(fetcher, firebaseConfigPersistenceService).ResolveAndGetConfigService();
        var levels = new CorvelRemoteConfigsResolver(firebaseConfigs, httpProxy, backendEnvironmentConfig, corvelConfigPersistenceService);
        return new RemoteConfigs { FirebaseRemoteConfigs = firebaseConfigs, CorvelRemoteConfigs = await levels.FetchAndResolveConfig() };
    }
}
