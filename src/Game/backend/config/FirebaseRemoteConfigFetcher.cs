using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Gets the latest values, each step within its limit. What comes later counts for nothing in this run.</summary>
public sealed class FirebaseRemoteConfigFetcher(FirebaseInitializer firebaseInitializer)
{
    public bool IsRemoteConfigFetchedAndActivated { get; private set; }

    internal IFirebase Firebase { get; } = firebaseInitializer.App;

    public async Task InitializeAsync()
    {
        if (!firebaseInitializer.IsInitializedSuccessfully)
            return;
        try
        {
            var time = World.Current.Time;
            var fetch = Firebase.Fetch();
            if (!await time.Within(fetch, FirebaseInitializer.Timeout) || !await fetch)
                return;
            var activation = Firebase.Activate();
            if (!await time.Within(activation, FirebaseInitializer.Timeout))
                return;
            await activation;
            IsRemoteConfigFetchedAndActivated = true;
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogException(error);
        }
    }
}
