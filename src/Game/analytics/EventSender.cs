using Engine.Hosting;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Startup;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

/// <summary>All analytics go through this one object, with an operation for each event.</summary>
public sealed partial class EventSender(FirebaseEventSender? sender = null) : IEventSender
{
    private static readonly PerGame<Holder> Current = new(() => new Holder());

    public static EventSender Instance => Current.Value.Sender;

    public static void Initialize(FirebaseInitializer firebaseInitializer) =>
        Current.Value.Sender = new EventSender(new FirebaseEventSender(firebaseInitializer));

    /// <summary>From now on events tell what the player has.</summary>
    public void SetInventoryService(InventoryService inventoryService) => sender?.SetInventoryService(inventoryService);

    public void SendEvent(Event analyticsEvent) => sender?.SendEvent(analyticsEvent);

    public void SendEventWithoutDefaultParams(Event analyticsEvent) => sender?.SendEventWithoutDefaultParams(analyticsEvent);

    public void SendCoinSpentEvent(CurrencySpendReason reason, int amount) =>
        SendEvent(new Event("coin_spent").AddData("reason", reason.ToString()).AddData("amount", amount).AddData("progress", Progress));

    public void SendPersistentSeedLoadFailedEvent(string seed) =>
        SendEvent(new Event("persistent_seed_load_failed").AddData("seed", seed));

    public void SendStartupSequenceEvent(int step) =>
        SendEventWithoutDefaultParams(new Event("startup_sequence").AddData("step", step).AddData("timestamp", Now));

    public void SendSdkInitCompletedEvent() => SendEventWithoutDefaultParams(new Event("sdk_init_completed"));

    public void SendBoostrapApplicationContextStartedEvent() =>
        SendEventWithoutDefaultParams(new Event("boostrap_app_cont_started"));

    public void SendFirebaseConfigNotFetchedEvent() => SendEventWithoutDefaultParams(new Event("firebase_config_not_fetched"));

    public void SendDefaultCorvelRemoteConfigsEvent() => SendEventWithoutDefaultParams(new Event("default_backend_config"));

    public void SendClientFirstTouchEvent() => SendEvent(new Event("client_first_touch").AddData("timestamp", Now));

    public void SendClientSessionEvent(int sessionCount) =>
        SendEvent(new Event("client_session").AddData("session_count", sessionCount).AddData("timestamp", Now));

    public void SendAppKillEvent() => SendStateEvent("app_kill");

    public void SendBootstrapHomeContextStartedEvent() => SendEvent(new Event("bootstrap_home_context_started"));

    public void SendReturnToHomeEvent() => SendStateEvent("home_return");

    public void SendMusicEnabledEvent() => SendStateEvent("music_enabled");

    public void SendMusicDisabledEvent() => SendStateEvent("music_disabled");

    public void SendSoundEnabledEvent() => SendStateEvent("sound_enabled");

    public void SendSoundDisabledEvent() => SendStateEvent("sound_disabled");

    public void SendVibrationEnabledEvent() => SendStateEvent("vibration_enabled");

    public void SendVibrationDisabledEvent() => SendStateEvent("vibration_disabled");

    public void SendNotificationsEnabledEvent() => SendStateEvent("notifications_enabled");

    public void SendNotificationsDisabledEvent() => SendStateEvent("notifications_disabled");

    public void SendNotificationsInitializedEvent() => SendEventWithoutDefaultParams(new Event("notification_initialized"));

    public void SendInitFirebaseEndWithFailEvent() => SendEventWithoutDefaultParams(new Event("init_firebase_end_with_fail"));

    /// <summary>All players have the same board mechanic; only the configuration differs.</summary>
    public void SendTrafficMechanicEvent(string? configName) => SendEventWithoutDefaultParams(
        new Event("traffic_user_flag").AddData("mechanic", "old").AddData("config_name", configName));

    private void SendStateEvent(string name) => SendEvent(new Event(name).AddData("game_state", GameState));

    private static string GameState =>
        ContextsContainer.IsGamePlayContext ? nameof(GameStateType.GamePlay)
        : ContextsContainer.IsHomeContext ? nameof(GameStateType.Home)
        : nameof(GameStateType.Application);

    private static long Now => UnixSeconds(World.Current.Clock.UtcNow);

    private static long UnixSeconds(DateTime time) => new DateTimeOffset(time).ToUnixTimeSeconds();

    private static int? Progress => ContextsContainer.CurrentContext?.Container.GetInstance<IPlayerService>()?.GetLevel();

    private sealed class Holder
    {
        public EventSender Sender = new();
    }
}
