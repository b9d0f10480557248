using Engine.Hosting;
using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Gets the latest values, each step within its limit. What comes later counts for nothing in this run.</summary>
public sealed class FirebaseRemoteConfigFetcher(FirebaseInitializer firebaseInitializer)
{
    public bool IsRemoteConfigFetchedAndActivated { get; private set; }

    internal IFirebase Firebase { get; } = firebaseInitializer.App;

    public async Task InitializeAsync()
    {
        if (firebaseInitializer.IsInitializedSuccessfully && await FetchRemoteConfig())
            await ActivateRetrievedRemoteConfigValues();
    }

    private static async Task<bool> Step(Func<Task> step)
    {
        try
        {
            var task = step();
            if (!await World.Current.Time.Within(task, FirebaseInitializer.Timeout))
                return false;
            await task;
            return true;
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogException(error);
            return false;
        }
    }

    private async Task<bool> FetchRemoteConfig()
    {
        Task<bool>? fetch = null;
        return await Step(() => fetch = Firebase.Fetch()) && await fetch!;
    }

    private async Task ActivateRetrievedRemoteConfigValues() => IsRemoteConfigFetchedAndActivated = await Step(Firebase.Activate);
}
