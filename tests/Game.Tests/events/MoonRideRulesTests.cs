using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>The cat's ride as it ships: chests at 3, 5, 8, 11, 15 and 20, flags at 5, 11 and 20.</summary>
public sealed class MoonRideRulesTests : GameRun
{
    private const int Moon = 20;

    private static readonly int[] Chests = [0, 3, 5, 8, 11, 15, Moon];
    private static readonly int[] Flags = [0, 5, 11, Moon];

    private int[] _coins = [];

    private static BroomStreakService Streak => ContextsContainer.Get<BroomStreakService>();

    private static BroomStreakStateService State => Streak.BroomStreakStateService;

    private static List<BroomStreakStepConfigModel> Ladder => ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.BroomStreakConfigModel.Steps;

    [Fact]
    public void The_ladder_has_the_shape_that_its_rules_need()
    {
        var steps = new FirebaseConfigPersistenceService("1.0").GetDefaultConfigs().BroomStreakConfigModel.Steps;
        Assert.Equal(steps.Select(step => step.Step).Distinct().Order(), steps.Select(step => step.Step));
        Assert.True(steps[0] is { Step: 0, IsCheckpoint: true } && steps[^1].IsCheckpoint);
        Assert.All(steps.Skip(1), step => Assert.NotEmpty(step.RewardModel!.Rewards!));
        Assert.All(steps.Zip(steps.Skip(1)), pair => Assert.True(pair.First.IsCheckpoint || pair.Second.IsCheckpoint));
        var flags = steps.Where(step => step.IsCheckpoint).Select(step => step.Step).ToList();
        Assert.Contains(flags.Zip(flags.Skip(1)), pair => pair.Second - pair.First >= 4); // or the fall is never seen
    }

    /// <summary>w: a win, l: a loss, c: the game is closed in mid-level, s: the player sees the ladder.</summary>
    [Theory]
    [InlineData("www", 3, 0, true)]
    [InlineData("wwws", 3, 100, true)]
    [InlineData("wwwwl", 0, 100, false)]          // paid although nobody looked
    [InlineData("wwwwlwwws", 3, 100, true)]       // and not again
    [InlineData("wwwwwws", 6, 200, true)]
    [InlineData("wwwwwsl", 5, 200, false)]
    [InlineData("wwwwww", 6, 0, true)]            // nobody has looked: the flag at 5 holds her all the same
    [InlineData("wwwwwwc", 5, 200, false)]
    [InlineData("wwwwwwwwwwwwwwwwwwwwwwl", 20, 1300, false)]
    public void Chests_are_paid_once_and_flags_hold(string course, int height, int coins, bool isWarned)
    {
        Begin();
        int before = Coins;
        foreach (char step in course)
            Do(step);
        Assert.Equal((height, coins, isWarned), (Streak.GetWinCount(), Coins - before, State.ShouldShowOnAreYouSure()));
    }

    /// <summary>Also if he only ever played on, and lost in between.</summary>
    [Theory]
    [InlineData("wwwwwwwwwwwwwwwwwwwwl", true)]
    [InlineData("wwwwwsl", false)]
    public void Who_is_on_the_moon_hears_of_it(string course, bool isNews)
    {
        Begin();
        foreach (char step in course)
            Do(step);
        Assert.Equal(isNews, State.ShouldOpenAutomaticallyOnLobbyReturn(out _));
    }

    /// <summary>Paid by the loss, they open when she is seen to pass them. One that she has to leave lies open already.</summary>
    [Theory]
    [InlineData("wwwwwwl", true, new int[0], 8)]
    [InlineData("wwwwwwls", false, new[] { 3, 5 }, 8)]
    [InlineData("wwwwwwwwc", true, new[] { 8 }, 11)]
    [InlineData("wwwwc", false, new[] { 3 }, 5)]
    [InlineData("wwwswc", false, new[] { 3 }, 5)]
    public void Chests_wait_for_the_player_to_see_them(string course, bool isNews, int[] open, int next)
    {
        Begin();
        foreach (char step in course)
            Do(step);
        Assert.Equal((isNews, next), (State.ShouldShowForceHomeWelcoming(), Streak.GetNextChest()));
        Assert.Equal(open, Streak.GetLastSeenViewModels().Where(step => step is { RewardModel: not null, Step: > 0, IsRewardClaimedAlready: true })
            .Select(step => step.Step));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 2 / 3f)]
    [InlineData(3, 1)]
    [InlineData(4, 0.5f)]
    [InlineData(9, 1)]
    public void Half_way_between_two_stops_half_is_filled(int wins, float filled) => Assert.Equal(
        filled, BroomStreakLadder.FillRatio([new() { Step = 0 }, new() { Step = 3 }, new() { Step = 5 }, new() { Step = 8 }], wins));

    /// <summary>o: the player opens the ladder. The ring is saved as it was last seen.</summary>
    [Theory]
    [InlineData("www", 2 / 3f)]
    [InlineData("wwww", 0)]       // from a stop on it begins anew
    [InlineData("wwwwo", 0.5f)]
    [InlineData("wwwo", 0)]
    [InlineData("wwwwwwwol", 0)]
    public void The_ring_fills_from_where_it_was_seen(string course, float filled)
    {
        Begin();
        foreach (char step in course)
            Do(step);
        Host.Step();
        Assert.Equal(filled, new SaveLoad<BroomStreakModel>("BroomStreakModel").Load().CircleProgressBarFillRatio, 0.001f);
    }

    /// <summary>And whenever the game is killed, the ladder and the purse that it finds again agree.</summary>
    [Fact]
    public void Whatever_happens_each_chest_that_was_reached_is_paid_once()
    {
        Begin();
        int expected = Coins, writes = 0;
        var (settled, last) = (Coins, ""); // with all rides up to this one
        World.Settings.Written += () =>
        {
            var ride = new SaveLoad<BroomStreakModel>("BroomStreakModel").Load();
            int paid = ride.BroomStreakCache!.EventId == last ? 0 : _coins.Take(ride.MaxClaimedStepIndex + 1).Sum();
            Assert.Equal(settled + paid, Saved(CurrencyType.Coin));
            writes++;
        };
        var chance = new Random(1);
        for (int ride = 0; ride < 300; ride++)
        {
            int cat = 0, reached = 0;
            for (int level = chance.Next(60); level > 0; level--)
            {
                int flag = Flags.Last(step => step <= cat);
                Assert.Equal(cat > flag, State.ShouldShowOnAreYouSure());
                char step = "wwwwwwwslc"[chance.Next(10)];
                Do(step);
                Host.Step();
                cat = step switch { 'w' => Math.Min(cat + 1, Moon), 's' => cat, _ => flag };
                reached = Math.Max(reached, cat);
                Assert.Equal(cat, Streak.GetWinCount());
            }

            expected += _coins.Where((_, i) => Chests[i] <= reached).Sum();
            bool isEarly = Streak.IsReachedMaxWinCount() && chance.Next(2) == 0;
            if (!isEarly)
                Clock.Advance(Streak.GetEndDate() - Clock.UtcNow);
            Do('w'); // too late
            Do('l');
            Do('s');
            Host.Step();
            Assert.Equal(expected, Coins);
            (settled, last) = (expected, Streak.GetTournamentId());
            Streak.ClaimEvent();
            if (isEarly)
                Clock.Advance(Streak.GetEndDate() - Clock.UtcNow);
            Clock.Advance(EventCalendar.MoonRide.Next(Clock.UtcNow).Start.AddHours(1) - Clock.UtcNow);
            Streak.TryFetchCurrentEvent();
            Introduce();
        }

        Assert.InRange(writes, 5_000, int.MaxValue);
    }

    private static void Do(char step)
    {
        if (step == 'w')
            Streak.TryIncreaseWinStreak();
        else if (step == 's')
            Streak.GiveRewardsAndCacheLastSeenWinCount();
        else if (step == 'o')
            Streak.MarkShowedCurrentCircleProgressBarFillRatioAndOpenedPopUp();
        else
            Streak.TryResetWinStreak();
    }

    private void Begin()
    {
        Clock.Advance(EventCalendar.MoonRide.Next(Clock.UtcNow).Start.AddHours(1) - Clock.UtcNow);
        Start(30);
        Introduce();
        _coins = [.. Ladder.Select(step => step.RewardModel?.Rewards?.Find(reward => reward.CurrencyType == CurrencyType.Coin)?.Amount ?? 0)];
        Assert.Equal(Chests, Ladder.Select(step => step.Step));
        Assert.Equal(Flags, Ladder.Where(step => step.IsCheckpoint).Select(step => step.Step));
    }

    private void Introduce()
    {
        Host.RunUntil(() => State.GetState() == BroomStreakStateType.NotIntroduced, 5);
        Streak.MarkEventIntroduced();
    }
}
