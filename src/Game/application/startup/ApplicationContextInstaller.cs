using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Ads.Local;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Attribution;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Debugging;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Loading;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Lobby;
using Modules.Contexts.Home.PermanentLeaderboard;
using Modules.Contexts.Home.Play;
using Modules.Contexts.Home.Profile;
using Modules.Contexts.Home.Rating;
using Modules.Contexts.Home.Screen;
using Modules.Contexts.Home.Settings;
using Modules.Contexts.Home.Store;
using Modules.Contexts.Home.WinStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>
/// Builds the container of the services that live as long as the game. The order of its registrations is behaviour: services are
/// initialised, told of saved data, saved and restarted in it.
/// </summary>
public sealed class ApplicationContextInstaller : AsyncMonoInstaller
{
    private const double RestartSeconds = 1;

    private readonly RemoteConfigs _remoteConfigs = new();
    private readonly AndroidVibration _vibration = new();
    private readonly InAppPurchaseHistoryService _purchases = new(new SaveLoad<InAppPurchaseHistoryModel>("InAppPurchaseHistoryModel"));
    private PlayerService _playerService = null!;
    private GameFeatures _features = null!;
    private OnlineAccount _account = null!;

    public required CustomUpdater CustomUpdater { get; init; }

    public required SoundService SoundService { get; init; }

    public required IAdNetwork AdNetwork { get; init; }

    public required AdjustInitializer Adjust { get; init; }

    public required IPurchaseStore PurchaseStore { get; init; }

    public required IFirebase Firebase { get; init; }

    public IFacebook Facebook { get; init; } = new LocalFacebook();

    public IConsentPlatform Consent { get; init; } = new LocalConsent();

    public required INotificationCenter NotificationCenter { get; init; }

    public required CameraController CameraController { get; init; }

    public required SplashView SplashView { get; init; }

    public required AssetManager AssetManager { get; init; }

    public required ApplicationUIRoot ApplicationUIRoot { get; init; }

    public Action<GameFeatures>[] FeaturesOnTrial { get; init; } = [];

    /// <summary>The level editor opens in the place of home.</summary>
    public bool IsEditorModeOn { get; init; }

    public override async Task InstallAsync()
    {
        BeforeInstall();
        await FetchConfigAndLogin();
        InstallServices();
    }

    protected override async Task OnInstallComplete()
    {
        await Guard.RunAsync(_account.TakeFetchedCopy);
        Container.InitializeDataInitializables();
        await new InitializeServicesForNewDownloadCommand().ExecuteAsync();
        EventSender.Instance.SendClientSessionEvent(_playerService.GetSessionCount());
        EventSender.Instance.SendTrafficMechanicEvent(_remoteConfigs.FirebaseRemoteConfigs.BELevelConfig.ConfigName);
        CommandExecutor.QueueCommand(CommandPool.GetCommand<BootstrapApplicationContextCommand>());
        SignalBus.Get<RestartGameSignal>().Subscribe(Restart);
    }

    protected override void OnSceneObjectResolutionEnd()
    {
        ShowLoadingView();
        EditorMode.IsOn = IsEditorModeOn;
        CommandExecutor.QueueCommand(IsEditorModeOn
            ? CommandPool.GetCommand<ApplicationSceneToEditorSceneCommand>()
            : CommandPool.GetCommand<ApplicationSceneToHomeSceneCommand>());
        EventSender.Instance.SendStartupSequenceEvent(10);
    }

    private void BeforeInstall()
    {
        World.Current.Backstage.IsHurrying = true; // until something can be touched
        NLogger.IsEnabled = false;
        Json.UseAsDefault();
        ContextsContainer.ApplicationContext = SceneContext;
        ContextsContainer.CurrentContext = SceneContext;
        _features = new GameFeatures(Container);
        Container.RegisterSingletonUsingInstance(_features);
    }

    private async Task FetchConfigAndLogin()
    {
        PicturesOfHome.Prepare();
        _playerService = new PlayerService(new SaveLoad<PlayerModel>("PlayerModel"), World.Current.Settings);
        _playerService.Initialize();
        _purchases.Initialize();
        string version = World.Current.Device.Version;
        var firebasePersistence = new FirebaseConfigPersistenceService(version);
        var corvelPersistence = new CorvelConfigPersistenceService(version);
        firebasePersistence.ReadAhead();
        corvelPersistence.ReadAhead();
        _ = World.Current.Backstage.Make(static () => PopUpTemplates.Names);
        _account = new OnlineAccount(_playerService, Firebase);
        var ads = new AdService(AdNetwork, CustomUpdater, _playerService, _account.AdConfig, Adjust.Attribution,
            World.Current.Clock) { HasNoAds = _purchases.HasNoAds };
        InstallRuntimeServices(firebasePersistence, corvelPersistence, ads);

        await World.Current.Time.NextFrame(); // the first picture waits for nobody
        _account.BeginLogin();
        await new TryShowTermsAndConditions(TermsOfUseController.Create, ApplicationUIRoot).ExecuteAsync();
        await Container.GetInstance<NotificationService>()!.RequestPermission();

        await Guard.RunAsync(() => _account.FetchConfigs(_remoteConfigs, firebasePersistence, corvelPersistence));
        Adjust.SetServices(_playerService, _account.AdConfig);
        Guard.Run(Adjust.InitializeAdjust);
        var switches = _remoteConfigs.FirebaseRemoteConfigs.RootLevelConfigModel;
        _playerService.SetShouldUseLibraryHttp(switches.ShouldUseLibraryHttp);
        Container.GetInstance<InputService>()!.SetRemoteConfigs(() => switches.IsNoInternetPopupEnable);
        await Guard.RunAsync(_account.EndLogin);
        await new GoogleUmpService(Consent).InitializeAdsConsent(Container.GetInstance<IdfaService>()!, ads);
        new InitializeFacebookCommand(Facebook).Execute(Container.GetInstance<FacebookLoginService>()!).Forget();
        EventSender.Instance.SendSdkInitCompletedEvent();
    }

    private void InstallRuntimeServices(
        FirebaseConfigPersistenceService firebasePersistence, CorvelConfigPersistenceService corvelPersistence, AdService ads)
    {
        var cameraService = new CameraService();
        var raycaster = new UIRaycaster();
        var popUps = new PopUpService();
        var firstTaps = new PlayableTutorialSystem();
        var superUndoLesson = new SuperUndoBoosterTutorialSystem();
        var input = new InputService(cameraService, raycaster, popUps, firstTaps, superUndoLesson)
        {
            PlayButton = typeof(PlayButton), HasInternetConnection = () => Connection.IsAvailable,
        };
        input.Initialize();
        SoundService.Initialize(); // the first button of all can be heard
        CustomUpdater.AddFrameUpdate(input);

        Container.RegisterSingletonUsingInstance(cameraService);
        Container.RegisterSingletonUsingInstance(_remoteConfigs);
        Container.RegisterSingletonUsingInstance(raycaster);
        Container.RegisterSingletonUsingInstance<IPopUpService>(popUps);
        Container.RegisterSingletonUsingInstance(input);
        Container.RegisterSingletonUsingInstance(firstTaps);
        Container.RegisterSingletonUsingInstance(superUndoLesson);
        Container.RegisterSingletonUsingInstance(SplashView);
        Container.RegisterSingletonUsingInstance<ILoadingView>(SplashView);
        Container.RegisterSingletonUsingInstance(NotificationCenter);
        Container.RegisterSingletonUsingInstance(new NotificationService(
            new NotificationSaveLoad("NotificationModel"), NotificationCenter, new LocalNotifications(), World.Current.Clock));
        Container.RegisterSingletonUsingInstance<IPlayerService>(_playerService);
        Container.RegisterSingletonUsingInstance(_purchases);
        _account.Register(Container);
        Container.RegisterSingletonUsingInstance(firebasePersistence);
        Container.RegisterSingletonUsingInstance(corvelPersistence);
        Container.RegisterSingletonUsingInstance(AssetManager, autoInitialize: false);
        Container.RegisterSingletonUsingInstance(ads);
        Container.RegisterSingletonUsingInstance(new IdfaService());
        Container.RegisterSingletonUsingInstance(new FacebookLoginService(Facebook));
        Container.RegisterSingletonUsingInstance(_vibration);
        AssetManager.Initialize();

        cameraService.ApplicationContextCamera = CameraController.GetCamera();
        ShowLoadingView();
    }

    private void InstallServices()
    {
        Container.RegisterSingletonUsingInstance(CustomUpdater);
        Container.RegisterSingletonUsingInstance(SoundService, autoInitialize: false);
        Container.RegisterSingletonUsingInstance(CameraController);
        Container.RegisterSingleton<FeedbackRunner>();
        Container.RegisterSingletonUsingInstance(new VibrationService(
            new SaveLoad<VibrationModel>("VibrationModel"), _remoteConfigs, new VibrationConfigs(), Container.GetInstance<FeedbackRunner>()!, _vibration));
        Rewards.Install(_features);
        Container.RegisterSingleton<ServerCommunicationModelService>();
        Container.RegisterSingleton<CustomIntervalUpdater>();
        Container.RegisterSingleton<ILevelModelService, LevelModelService>();
        Container.RegisterSingleton<LevelModelPersistenceService>();
        Container.RegisterSingleton<LevelModelRemoteService>();
        Container.RegisterSingleton<RemoteTimeService>();
        Container.RegisterSingletonUsingInstance(new IAPService(new IAPManager(PurchaseStore), _purchases));
        Boosters.Install(_features);
        Stores.Install(_features);
        WinStreaks.Install(_features);
        Profiles.Install(_features);
        Leaderboards.Install(_features);
        LeaderboardPage.Install(_features);
        SettingsPages.Install(_features);
        Ratings.Install(_features);
        Container.RegisterSingletonUsingInstance(new InventoryService(
            new SaveLoad<InventoryModel>("InventoryModel"), _remoteConfigs, Container.GetInstance<NotificationService>()!, World.Current.Clock));
        Container.RegisterSingleton<AdjustStatModelService>();
        Container.RegisterSingletonUsingInstance(Adjust.Attribution);
        Container.RegisterSingleton<AdjustStatSender>();
        Container.RegisterSingleton<FacebookLoginHandler>();
        if (Facebook is LocalFacebook local)
            _features.Backend.Add(local);
        LevelCoins.Install(_features);
        Container.RegisterSingletonUsingInstance(new RunLedger(new SaveLoad<RunLedgerModel>("RunLedgerModel")));
        LevelDebugOptions.Install(_features);
        CorvelDebugOptions.Install(_features);
        SampleButtons.Install(_features);
        _features.Debug.Add(new DebugEntry("Level", "Save all files", () => HomeContextInstaller.SaveLevelsToResources().Forget()));
        foreach (var install in EventsAndOffers.All.Concat(FeaturesOnTrial))
            install(_features);
        _features.Backend.ForEach(BuiltInBackend.Current.Add);
    }

    private void ShowLoadingView()
    {
        var cameraService = Container.GetInstance<CameraService>()!;
        cameraService.ApplicationContextCamera = CameraController.GetCamera();
        cameraService.ShowApplicationCameraAndShowLoadingView();
    }

    private void Restart() => RestartAsync().Forget();

    private async Task RestartAsync()
    {
        ShowLoadingView();
        SignalBus.Get<StartLoadingAnimationSignal>().Invoke();
        await World.Current.Time.Delay(RestartSeconds);
        SignalBus.Get<StopLoadingAnimationSignal>().Invoke();
        CommandExecutor.QueueCommand(CommandPool.GetCommand<ApplicationSceneToHomeSceneCommand>());
    }
}
