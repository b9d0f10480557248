using Engine.Hosting;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Decides which values count for this run: fresh ones, those of the last time, or the built-in ones.</summary>
public sealed class FirebaseRemoteConfigResolver(
    FirebaseRemoteConfigFetcher firebaseRemoteConfigFetcher, FirebaseConfigPersistenceService firebaseConfigPersistenceService)
{
    public FirebaseRemoteConfigs ResolveAndGetConfigService()
    {
        try
        {
            if (firebaseRemoteConfigFetcher.IsRemoteConfigFetchedAndActivated)
            {
                var configs = new FirebaseRemoteConfigs { ApplicationVersion = World.Current.Device.Version };
                AddRootLevelConfigService(configs);
                firebaseConfigPersistenceService.CacheConfigs(configs);
                return firebaseConfigPersistenceService.GetRemoteConfigs(); // the same, without what can't be played with
            }

            EventSender.Instance.SendFirebaseConfigNotFetchedEvent();
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(new HandledException(e.Message, "RemoteConfigResolver ResolveAndGetConfigService"));
        }

        return firebaseConfigPersistenceService.GetRemoteConfigs();
    }

    public void AddRootLevelConfigService(FirebaseRemoteConfigs remoteConfigs)
    {
        var firebase = firebaseRemoteConfigFetcher.Firebase;
        var defaults = firebaseConfigPersistenceService.GetDefaultConfigs();
        remoteConfigs.RootLevelConfigModel = new RootLevelConfigModel
        {
            IsVibrationOn = Switch(nameof(RootLevelConfigModel.IsVibrationOn), true),
            IsOgPlayStyle = Switch(nameof(RootLevelConfigModel.IsOgPlayStyle), false),
            IsAlternativeFailFlow = Switch(nameof(RootLevelConfigModel.IsAlternativeFailFlow), false),
            IsLastSlotWarningOn = Switch(nameof(RootLevelConfigModel.IsLastSlotWarningOn), false),
            IsTimerEnabled = Switch(nameof(RootLevelConfigModel.IsTimerEnabled), false),
            IsEmojiEnabled = Switch(nameof(RootLevelConfigModel.IsEmojiEnabled), false),
            IsUnlockableLobbyEnabled = Switch(nameof(RootLevelConfigModel.IsUnlockableLobbyEnabled), true),
            ShouldUseLibraryHttp = Switch(nameof(RootLevelConfigModel.ShouldUseLibraryHttp), true),
            IsNoInternetPopupEnable = Switch(nameof(RootLevelConfigModel.IsNoInternetPopupEnable), false),
        };
        foreach (var document in FirebaseRemoteConfigs.Documents)
            if (document.PropertyType != typeof(RootLevelConfigModel))
                document.SetValue(
                    remoteConfigs,
                    FirebaseConfigValueParser.Deserialize(firebase, document.PropertyType.Name, document.PropertyType, document.GetValue(defaults)!));

        bool Switch(string key, bool defaultValue) => FirebaseConfigValueParser.GetBool(firebase, key, defaultValue);
    }
}
