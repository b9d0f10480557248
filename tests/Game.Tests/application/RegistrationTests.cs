using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class RegistrationTests : GameRun
{
    // Services are initialised, loaded, saved and restarted in this order, and some rely on those before them.
    private const string Order = """
        CameraService RemoteConfigs UIRaycaster PlayableTutorialSystem SuperUndoBoosterTutorialSystem PopUpService InputService
        SplashView NotificationService BackendEnvironmentConfig HttpProxy LoginService FacebookLoginService PlayerService SyncService
        StreakTournamentRemoteService FirebaseConfigPersistenceService CorvelConfigPersistenceService AssetManager AdService IdfaService
        InAppPurchaseHistoryService SegmentService AdConfigService CustomUpdater CurrencyViewFactory CurrencyAnimationConfig
        ProfileSpriteConfig SoundService CameraController BulkRewardAnimationService TutorialPopupService IAPManager RewardService
        RewardAnimationService ProfileSpriteService FacebookLoginHandler ProfileSpriteCacheService ServerCommunicationModelService
        CustomIntervalUpdater StreakLeaderboardStateService StreakTournamentConfigService StreakTournamentService RateUsService
        AdjustStatModelService AdjustStatSender VibrationRemoteService LevelModelService CheatLevelModelService
        LevelModelPersistenceService LevelModelRemoteService PermanentLeaderboardService PermanentLeaderboardRemoteService
        FeedbackRunner WeeklyTournamentService WeeklyTournamentStateService WeeklyTournamentRemoteService BoostersService
        BoostersDataService IAPService RemoteTimeService StoreModelService WinStreakService PermanentLeaderboardDataService
        VibrationService InventoryService StreakTournamentDataService WeeklyTournamentDataService KeyBlazeService KeyBlazeStateService
        KeyBlazeRemoteService KeyBlazeDataService DailyMissionService DailyMissionStateService DailyMissionRemoteService
        DailyMissionDataService JourneyService CanyonRoadService CanyonRoadStateService CanyonRoadRemoteService CanyonRoadDataService
        BroomStreakService BroomStreakStateService BroomStreakRemoteService BroomStreakDataService EndlessPortalService
        EndlessPortalStateService EndlessPortalRemoteService EndlessPortalDataService SpecialOfferService SpecialOfferStateService
        SpecialOfferRemoteService SpecialOfferDataService NoAdsOfferService NoAdsOfferStateService NoAdsOfferRemoteService
        NoAdsOfferDataService MagicLabService MagicLabStateService MagicLabRemoteService MagicLabDataService
        """;

    [Fact]
    public void Application_services_are_registered_in_their_order()
    {
        Start(24);
        var registered = ContextsContainer.ApplicationContext!.Container.GetInstancesByInterfaceType<object>()
            .ConvertAll(service => service.GetType().Name);

        Assert.Equal(Order.Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Where(registered.Contains), registered);
    }
}
