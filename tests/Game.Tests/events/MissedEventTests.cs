using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Home.BroomStreak;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.MagicLab;
using Modules.Contexts.Home.StreakTournament;
using Modules.Contexts.Home.WeeklyTournament;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>Events that introduce themselves at home, and a player who isn't there while they run.</summary>
public sealed class MissedEventTests : GameRun
{
    protected override bool HasEvents => false;

    private static (BroomStreakStateType Moon, MagicLabStateType Lab, StreakTournamentStateType Hats, WeeklyTournamentStateType Cup) States => (
        ContextsContainer.Get<BroomStreakStateService>().GetState(), ContextsContainer.Get<MagicLabStateService>().GetState(),
        ContextsContainer.Get<StreakLeaderboardStateService>().GetState(), ContextsContainer.Get<WeeklyTournamentStateService>().GetState());

    [Fact]
    public void What_ends_before_the_player_ever_saw_it_ends_without_a_word()
    {
        Clock.Advance(EventCalendar.PotionKitchen.Next(Clock.UtcNow).Start.AddDays(5) - Clock.UtcNow); // Moon Ride has begun by then
        World.Settings.SetText("StreakModel", "{}");
        Start(60, null, _ => World.Settings.SetText("WeeklyTournamentModel", "{}"));
        var at = BuiltInBackend.Current.Addresses;
        foreach (string address in (string[])[at.BroomStreakEventInfoUrl, at.GetMagicLab, at.StreakLeaderboardGetUrl, at.GetWeeklyLeaderboardUrl])
            BuiltInBackend.Current.Suffer(null, address);
        PassTo(Clock.UtcNow.AddMinutes(3));
        Assert.Equal(
            (BroomStreakStateType.NotIntroduced, MagicLabStateType.NotIntroduced, StreakTournamentStateType.FirstShowInLifeTime,
                WeeklyTournamentStateType.InProgress), States);
        long parade = ContextsContainer.Get<StreakTournamentService>().GetStartTimeAsUnix(),
            cup = ContextsContainer.Get<WeeklyTournamentService>().GetStartTimeAsUnix();

        BuiltInBackend.Current.Suffer(BackendTrouble.Offline);
        PassTo(Clock.UtcNow.AddDays(8));
        Assert.DoesNotContain(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<Label>()), label => label.Text == "Finished");

        BuiltInBackend.Current.Suffer(null);
        PassTo(Clock.UtcNow.AddMinutes(3));
        Assert.True(States.Moon is BroomStreakStateType.NotIntroduced or BroomStreakStateType.ClaimedAndTimeIsUp);
        Assert.True(States.Lab is MagicLabStateType.NotIntroduced or MagicLabStateType.ClaimedAndTimeIsUp);
        Assert.Equal((StreakTournamentStateType.FirstShowInLifeTime, WeeklyTournamentStateType.InProgress), (States.Hats, States.Cup));
        Assert.True(ContextsContainer.Get<StreakTournamentService>().GetStartTimeAsUnix() > parade);
        Assert.True(ContextsContainer.Get<WeeklyTournamentService>().GetStartTimeAsUnix() > cup);
    }

    /// <summary>Else there would be no other Moon Ride and no other Potion Kitchen until the year has passed.</summary>
    [Fact]
    public void After_a_clock_that_was_a_year_ahead_events_begin_anew_and_owe_nothing()
    {
        Clock.Advance(EventCalendar.PotionKitchen.Next(Clock.UtcNow).Start.AddDays(5) - Clock.UtcNow);
        var today = Clock.UtcNow;
        Start(60);
        BuiltInBackend.Current.Suffer(null, BuiltInBackend.Current.Addresses.BroomStreakEventInfoUrl);
        BuiltInBackend.Current.Suffer(null, BuiltInBackend.Current.Addresses.GetMagicLab);
        PassTo(today.AddDays(364)); // the same weekday, and the same of two weeks
        var (moon, lab) = (ContextsContainer.Get<BroomStreakService>(), ContextsContainer.Get<MagicLabService>());
        moon.MarkEventIntroduced();
        for (int win = 0; win < 3; win++)
            moon.TryIncreaseWinStreak();
        lab.TryIncreaseTaskProgress(MagicLabTaskType.StreakRaceCollectFlag, 25);
        lab.TryReachTaskProgress(MagicLabTaskType.KeyBlazeStepReach, 2);
        Assert.True(moon.GetEndDate() > today.AddDays(300) && lab.GetEndDate() > today.AddDays(300));
        int coins = Saved(CurrencyType.Coin);

        PassTo(today.AddMinutes(3));

        Assert.True(moon.GetEndDate() < today.AddDays(7) && lab.GetEndDate() < today.AddDays(14));
        Assert.Equal((0, 0), (moon.GetWinCount(), lab.GetCompletedTaskCountInStage(1)));
        Assert.Equal(coins + 100 + 150, Saved(CurrencyType.Coin));
    }
}
