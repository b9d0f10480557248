using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Home.BroomStreak;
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
            (BroomStreakStateType.NotIntroduced, MagicLabStateType.NotIntroduced, StreakTournamentStateType.FirstShowInLifeTime, WeeklyTournamentStateType.InProgress), States);
        long parade = ContextsContainer.Get<StreakTournamentService>().GetStartTimeAsUnix(), cup = ContextsContainer.Get<WeeklyTournamentService>().GetStartTimeAsUnix();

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
}
