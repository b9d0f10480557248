using Engine.Time;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Home.CanyonRoad;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>The race as it ships: whoever reaches rock 10 shares 10,000 coins. It can be joined on the day on which tests begin.</summary>
public sealed class RockHopRulesTests : GameRun
{
    private const int Prize = 10_000, Top = CanyonRoadService.TopStep;

    private static CanyonRoadService Race => ContextsContainer.Get<CanyonRoadService>();

    private static CanyonRoadStateService State => Race.StateService;

    /// <summary>
    /// Hundreds of races in which answers are late, lost, doubled or senseless, and players win, lose, run out of time or stay away for days.
    /// After each write to the disk, where a kill would leave it, the purse has exactly the shares of the races that are noted as won.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Each_share_is_paid_once_whatever_happens(int seed)
    {
        string[] troubles = ["on", "on", "on", "off", "late", "empty", "garbage", "500", "425"];
        var chance = new Random(seed);
        Begin();
        int before = Coins, writes = 0;
        List<int> shares = [];
        World.Settings.Written += () =>
        {
            var road = new SaveLoad<CanyonRoadModel>("CanyonRoadModel").Load();
            Assert.Equal(before + shares.Take(road.CanyonRoadSyncModel.WinRecord).Sum(), Saved(CurrencyType.Coin));
            writes++;
        };
        for (int race = 0; race < 100; race++)
        {
            Join();
            int rock = 0;
            for (int level = chance.Next(2, 25); level > 0 && State.GetState() == CanyonRoadStateType.InProgress; level--)
            {
                Assert.Equal(rock, Race.GetScore());
                Trouble();
                if (chance.Next(14) == 0)
                    Assert.True(Race.TryFall());
                else if (Race.TryIncreaseScore())
                    rock++;
                if (chance.Next(3) > 0)
                    Race.SendGetRequest();
                if (chance.Next(4) == 0)
                    Race.UpdateLastSeen();
                Wait();
            }

            if (State.GetState() == CanyonRoadStateType.InProgress || chance.Next(5) == 0)
                Clock.Advance(TimeSpan.FromHours(chance.Next(2, 50)));
            Assert.False(Race.TryIncreaseScore() || Race.TryFall());
            if (rock == Top)
                shares.Add(ShareOf(Race.Run!.EventId));
            Settle(isWon: rock == Top);
        }

        Assert.Equal((shares.Count, before + shares.Sum()), (Race.GetWinRecord(), Saved(CurrencyType.Coin)));
        Assert.InRange(shares.Count, 10, 90);
        Assert.InRange(shares.Average(), 700, 1500);
        Assert.InRange(writes, 500, int.MaxValue);

        void Join()
        {
            BuiltInBackend.Current.Suffer(null);
            for (int attempt = 0; Race.Run is null; attempt++)
            {
                Assert.InRange(attempt, 0, 60);
                if (Race.GetNextTournamentStartTime() is var start && start > Clock.UtcNow)
                    Clock.Advance(start - Clock.UtcNow);
                if (attempt < 3)
                    Trouble();
                else
                    BuiltInBackend.Current.Suffer(null);
                if (State.CanJoinTournament())
                    Race.Join().Forget();
                else
                    Race.TryFetchCurrentEvent();
                Wait();
                if (attempt >= 3)
                    Host.Run(1); // an answer that is late holds up the next question
            }
        }

        // As the pop-ups do it, with all that may come between.
        void Settle(bool isWon)
        {
            BuiltInBackend.Current.Suffer(null);
            Host.RunUntil(() => State.GetPopUpState() == CanyonRoadPopUpState.Result, 130);
            Trouble();
            for (int opened = chance.Next(1, 3); opened > 0; opened--)
            {
                Assert.Equal(isWon, Race.DidPlayerWin());
                Race.GiveReward();
                Wait();
                Race.UpdateLastSeen();
            }

            Race.ClaimLocally(isWon);
            Wait();
            Race.SendClaimRequest();
            Wait();
            for (int attempt = 0; Race.Run is not null; attempt++)
            {
                Assert.True(attempt < 40,
                    $"{attempt} {State.GetState()} {Race.GetScore()} {Race.Run.EventId} {string.Join('\n', BuiltInBackend.Current.Requests.TakeLast(4))}");
                BuiltInBackend.Current.Suffer(null);
                Race.TryFetchCurrentEvent();
                Host.Run(1);
            }
        }

        void Trouble() => BuiltInBackend.Current.Suffer(BackendTrouble.Parse(troubles[chance.Next(troubles.Length)]));

        void Wait() => Host.Run(chance.Next(3) * 0.05 + (chance.Next(20) == 0 ? 6 : 0));
    }

    /// <summary>Some backends tell only of the rocks that were reached, and the answer after a win may be lost.</summary>
    [Fact]
    public void Until_the_backend_tells_of_a_rock_those_are_on_it_who_passed_the_last_one()
    {
        Begin();
        Tell(9, """{ "9": { "all_user_ids": ["a", "b", "c"], "loser_user_ids": ["b"], "total_user_count": 12 } }""");
        BuiltInBackend.Current.Suffer(BackendTrouble.Offline);
        Assert.True(Race.TryIncreaseScore());
        Race.SendGetRequest();
        Host.Run(1);
        Assert.Equal(["a", "c", ""], Race.GetViewModelsInCurrentScore().All.Select(player => player.UserId));
        Assert.Equal((11, CanyonRoadStateType.FinishedByLocal, CanyonRoadPopUpState.InProgress),
            (Race.GetUserCountInStep(Top), State.GetState(), State.GetPopUpState()));
        Assert.True(State.ShouldOpenStepIncreasedOnLobbyReturn(out _));
        Assert.False(State.ShouldOpenResultOnLobbyReturn(out _));
        Tell(10, """{ "10": { "all_user_ids": ["a", "c"], "total_user_count": 3 } }""");
        Assert.Equal((CanyonRoadPopUpState.Result, 3333, 2), (State.GetPopUpState(), Race.GetPlayerReward()!.Amount, Race.GetSharingRewardsWithUserCount()));
        Assert.Equal(["a", "c"], Race.GetSharingRewardsWith().Select(player => player.UserId));
    }

    [Fact]
    public void A_hole_in_an_answer_is_like_what_it_leaves_out()
    {
        Begin();
        Tell(9, """{ "8": null, "9": { "all_user_ids": ["a", null], "loser_user_ids": [null], "total_user_count": 12 } }""");
        Assert.Equal(["a", ""], Race.GetViewModelsInCurrentScore().Passed.Select(player => player.UserId));
    }

    /// <summary>The backend closed the race before it heard of the last hop, and has nobody at the gate. Otherwise the race would never end.</summary>
    [Fact]
    public void A_closed_race_has_a_result_also_without_news_from_the_gate()
    {
        const string Rocks = """{ "9": { "all_user_ids": ["a"], "loser_user_ids": ["a"], "total_user_count": 2 } }""";
        Begin();
        Tell(9, Rocks);
        Assert.True(Race.TryIncreaseScore());
        Tell(9, Rocks, isFinished: true);
        Assert.Equal((CanyonRoadPopUpState.Result, Prize), (State.GetPopUpState(), Race.GetPlayerReward()!.Amount));
    }

    /// <summary>An offer has an end, and a refused join is asked about anew.</summary>
    [Fact]
    public void Nobody_is_offered_a_race_that_is_over()
    {
        Begin();
        Assert.True(State.CanJoinTournament());
        var end = Race.GetNextTournamentEndTime();
        Clock.Advance(end - Clock.UtcNow);
        Assert.Equal(CanyonRoadStateType.NoCache, State.GetState());
        Host.Run(125);
        Assert.Equal((CanyonRoadStateType.Join, false), (State.GetState(), State.CanJoinTournament()));
        Clock.Advance(Race.GetNextTournamentStartTime() - Clock.UtcNow);
        Assert.True(State.CanJoinTournament());

        BuiltInBackend.Current.Suffer(BackendTrouble.NotAvailable, BuiltInBackend.Current.Addresses.CanyonRoadJoinUrl);
        Say(BuiltInBackend.Current.Addresses.CanyonRoadGetNextTournamentStartTimeUrl, """{ "tournament_start_time": 0 }""");
        Assert.False(Host.Await(Race.Join(), 5));
        Host.Run(1);
        Assert.Equal(CanyonRoadStateType.NoCache, State.GetState()); // 0 means none
    }

    [Fact]
    public void A_hundred_race_and_faces_keep_their_seats()
    {
        Begin();
        Assert.True(Host.Await(Race.Join(), 5));
        Assert.Equal((100, 12), (Race.GetUserCountInStep(0), Race.GetMaxReachableScore() + 2));
        for (int step = 0; step < Top; step++)
        {
            var (all, passed) = Race.GetUsersInThisStep(step);
            var next = Race.GetUsersInThisStep(step + 1).All;
            Assert.InRange(all.Count, 2, 15);
            Assert.Equal(passed.SkipLast(1), next.Take(passed.Count - 1));
            Assert.True(Race.GetUserCountInStep(step + 1) <= Race.GetUserCountInStep(step));
        }
    }

    private void Begin()
    {
        Start(40);
        SignalBus.Get<ClosePopUpSignal>().Invoke(); // the offer
        Host.Run(1);
    }

    private static int ShareOf(string id)
    {
        var window = new EventWindow(id, default, default);
        return Prize / (1 + Cast.Of(window, 99).Count(player => Cast.StepsOf(player, window, Top, 0.8) == Top));
    }

    private static void Say(string address, string words) => BuiltInBackend.Current.Suffer(BackendTrouble.Says(words), address);

    private void Tell(int score, string rocks, bool isFinished = false)
    {
        long end = new DateTimeOffset(Clock.UtcNow.AddHours(1)).ToUnixTimeSeconds();
        BuiltInBackend.Current.Suffer(null);
        Say(BuiltInBackend.Current.Addresses.CanyonRoadUrl, $$"""
            {
                "tournament_id": "told", "finish_time": {{end}}, "is_finished": {{(isFinished ? "true" : "false")}},
                "user_score": {{score}}, "user_max_score": {{score}}, "user_details_by_steps": {{rocks}}
            }
            """);
        if (Race.Run is null)
            Host.Await(Race.Join(), 5);
        Race.TryFetchCurrentEvent();
        Host.Run(1);
    }
}
