using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Starts the service, and lets nobody wait for it too long. It may still come up later.</summary>
public sealed class FirebaseInitializer(IFirebase firebase)
{
    internal const double Timeout = 2.5;

    private bool _hasEnded;

    /// <summary>It works, it failed, or the wait is over.</summary>
    public bool IsInitialized => _hasEnded || IsInitializedSuccessfully;

    public bool IsInitializedSuccessfully { get; private set; }

    public IFirebase App { get; } = firebase;

    public async Task InitializeFirebase()
    {
        var check = CheckDependencies();
        check.Forget();
        await World.Current.Time.Within(check, Timeout);
        _hasEnded = true;
    }

    /// <summary>Players are known there by their public id, which the first login brings.</summary>
    public void SetUserProperties()
    {
        if (IsInitializedSuccessfully)
            App.SetUserProperty("client_id", UserIdService.PublicId);
    }

    private async Task CheckDependencies()
    {
        try
        {
            if (!await App.CheckDependencies())
                return;
            IsInitializedSuccessfully = true;
            SetUserProperties();
            FirebaseCrashlyticsWrapper.SetInitialized(App);
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogException(error); // the game does without
        }
    }
}
