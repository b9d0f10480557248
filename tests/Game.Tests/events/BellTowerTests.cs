using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.BroomStreak;
using Modules.Contexts.Home.TowerWinStreak;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>No player meets it, but its rules hold: as in Moon Ride, with nothing to hold on to.</summary>
public sealed class BellTowerTests : GameTest
{
    /// <summary>Without anything that could send a call.</summary>
    private static TowerWinStreakRemoteService Remote => new(null!, BackendEnvironmentConfig.Load());

    [Fact]
    public void Nothing_is_sent_as_long_as_no_backend_has_an_address_for_it() => Assert.False(Host.Await(Remote.GetEventInfo(1), 1).Success);

    /// <summary>w: a win, l: a loss, s: the player sees the tower. Chests at 3 and 6.</summary>
    [Theory]
    [InlineData(true, "wwwws", BroomStreakStateType.InProgress, 4, 4, 0, 0)]
    [InlineData(true, "wwwwwl", BroomStreakStateType.InProgress, 0, 0, 5, 0)]
    [InlineData(true, "wwwwwlww", BroomStreakStateType.InProgress, 2, 0, 5, 0.333f)]
    [InlineData(true, "wwwwwwwww", BroomStreakStateType.InProgress, 6, 0, 0, 0.667f)]
    [InlineData(false, "wwwl", BroomStreakStateType.Disable, 0, 0, 0, 0)]
    public void A_loss_drops_the_cat_to_the_ground(bool isEnabled, string course, BroomStreakStateType expected, int wins, int seen, int before, float ring)
    {
        var data = new TowerWinStreakDataService(new SaveLoad<TowerWinStreakModel>("TowerWinStreakModel"));
        var state = new TowerWinStreakStateService(new PlayerService(new SaveLoad<PlayerModel>("PlayerModel"), World.Settings), data, new()
        {
            IsEnabled = isEnabled, Steps = [new() { Step = 6 }, new() { Step = 0 }, new() { Step = 3 }],
        });
        var tower = new TowerWinStreakService(data, Remote, state);
        tower.TryStartNewEvent(new() { EventId = "tower", FinishTime = new DateTimeOffset(Clock.UtcNow.AddDays(1)).ToUnixTimeSeconds() });
        if (isEnabled)
            tower.MarkEventIntroduced();
        foreach (char step in course)
            if (step == 'w')
                tower.TryIncreaseWinStreak();
            else if (step == 'l')
                tower.TryResetWinStreak();
            else
                tower.GiveRewardsAndCacheLastSeenWinCount();

        Assert.Equal((expected, wins, seen, before),
            (state.GetEventState(), tower.GetWinCount(), tower.GetLastSeenWinCount(), tower.GetLastSeenWinCountBeforeReset()));
        Assert.Equal(wins > 0, state.ShouldShowOnAreYouSure());
        Assert.Equal(wins == 6 ? BroomStreakPopUpState.Result : BroomStreakPopUpState.InProgress, state.GetPopUpState());
        Assert.Equal(wins > seen && wins >= 3, state.ShouldOpenAutomaticallyOnSessionStart(out _));
        Assert.Equal(ring, tower.GetCachedLastSeenCircleProgressBarFillRatio(), 0.001f);
        Assert.Equal(isEnabled ? [0, 0, 0, 0, 3, 3, 3] : [], tower.GetLastSeenViewModels().Select(step => step.LowerMainStep));
    }
}
