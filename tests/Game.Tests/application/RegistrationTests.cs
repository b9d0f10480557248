using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Game.Tests.Application;

/// <summary>Services are initialised, loaded and synchronised in the order of their registration. These are the places where it matters.</summary>
public sealed class RegistrationTests : GameRun
{
    /// <summary>A cloud save is applied in this order, and a later model may build on an earlier one.</summary>
    private const string SyncedModels = """
        PlayerModel InAppPurchaseHistoryModel BoostersIntroModel StoreModel WinStreakModel InventoryModel StreakModel WeeklyTournamentSyncModel
        KeyBlazeModel DailyMissionModel CanyonRoadSyncModel BroomStreakModel EndlessPortalSyncDataModel SpecialOfferSyncableDataModel
        MagicLabModel
        """;

    [Fact]
    public void Services_stand_behind_those_that_they_rely_on()
    {
        Start(24);
        var container = ContextsContainer.ApplicationContext!.Container;
        var synced = container.GetInstancesByInterfaceType<ISyncable>().ConvertAll(service => service.GetSyncName());
        Assert.Equal(SyncedModels.Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Where(synced.Contains), synced);
        Assert.Equal("PlayerService", container.GetInstancesByInterfaceType<IDataInitializable>()[0].GetType().Name);

        var names = container.GetInstancesByInterfaceType<object>().ConvertAll(service => service.GetType().Name);
        foreach (var (first, then) in ((string, string)[])
            [
                ("VibrationService", "InventoryService"), // at the first start of all
                ("FeedbackRunner", "VibrationService"),
                ("CustomIntervalUpdater", "StreakTournamentService"),
            ])
            if (names.Contains(first) && names.Contains(then))
                Assert.True(names.IndexOf(first) < names.IndexOf(then), $"{first} belongs before {then}.");
    }
}
