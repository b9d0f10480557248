using Modules.Infrastructure;

namespace Game.Tests.Application;

/// <summary>Services are initialised and loaded in the order of their registration. These are the places where it matters.</summary>
public sealed class RegistrationTests : GameRun
{
    [Fact]
    public void Services_stand_behind_those_that_they_rely_on()
    {
        Start(24);
        var container = ContextsContainer.ApplicationContext!.Container;
        Assert.Equal("PlayerService", container.GetInstancesByInterfaceType<IDataInitializable>()[0].GetType().Name); // the others tell of his session

        var names = container.GetInstancesByInterfaceType<object>().ConvertAll(service => service.GetType().Name);
        foreach (var (first, then) in ((string, string)[])
            [
                ("VibrationService", "InventoryService"), // at the first start of all
                ("FeedbackRunner", "VibrationService"),
                ("CustomIntervalUpdater", "StreakTournamentService"),
            ])
            Assert.True(names.IndexOf(first) is >= 0 and var index && index < names.IndexOf(then), $"{first} belongs before {then}.");
    }
}
