using Engine.Time;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>What all live events rely on, tried with a <see cref="Regattas">regatta</see>.</summary>
public sealed class RunServiceTests : GameRun
{
    private static RegattaService Regatta => ContextsContainer.Get<RegattaService>();

    private static RegattaState State => ContextsContainer.Get<RegattaStateService>().GetState();

    private static int Asked => BuiltInBackend.Current.Asked(RegattaBackend.GetUrl).Count;

    [Fact]
    public void The_backend_is_asked_at_the_start_in_the_events_rhythm_and_after_the_end()
    {
        Begin();
        Assert.Equal((1, RegattaState.InProgress), (Asked, State));
        Host.Run(125);
        Assert.Equal(2, Asked);
        int changes = 0;
        SignalBus.Get<RegattaStateChangedSignal>().Subscribe(() => changes++);
        BuiltInBackend.Current.Suffer(BackendTrouble.Late(3));
        Clock.Advance(Regatta.GetEndDate() - Clock.UtcNow);
        Host.Run(1.1);
        Assert.Equal((2, RegattaState.TimeIsUp, 1), (Asked, State, changes));
        Host.Run(5);
        Assert.Equal((3, RegattaState.Result, 2), (Asked, State, changes));
        Host.Run(125);
        Assert.Equal((3, 2), (Asked, changes)); // it waits to be claimed
    }

    [Fact]
    public void The_question_may_wait_for_the_end_of_a_level()
    {
        Start(30, features: Regattas.Install<PatientRegattaService>);
        Host.Run(125);
        Assert.Equal(1, Asked);
        for (int level = 0; level < 2; level++)
        {
            SignalBus.Get<LevelWinSignal>().Announce();
            Host.Run(0.1);
            Assert.Equal(2, Asked);
        }
    }

    [Theory]
    [InlineData("on", true)]
    [InlineData("off", false)]
    [InlineData("late", true)]
    [InlineData("empty", true)]
    [InlineData("garbage", true)]
    [InlineData("404", false)]
    [InlineData("500", false)]
    public void A_claim_is_paid_once_whatever_becomes_of_its_answer(string trouble, bool succeeds)
    {
        Begin();
        Clock.Advance(TimeSpan.FromDays(8));
        Host.Run(3);
        int coins = Coins;
        BuiltInBackend.Current.Suffer(BackendTrouble.Parse(trouble), RegattaBackend.ClaimUrl);
        Assert.Equal(succeeds, Claim());
        BuiltInBackend.Current.Suffer(null);
        if (!succeeds)
            Assert.Equal((coins, RegattaState.Result, true), (Owned, State, Claim()));
        Assert.Equal((coins + Regattas.Prize, RegattaState.InProgress), (Owned, State));
    }

    [Fact]
    public void A_claim_is_paid_once_whenever_the_game_is_killed()
    {
        Begin();
        Clock.Advance(TimeSpan.FromDays(8));
        Host.Run(3);
        int coins = Coins;
        var claim = Regatta.ClaimPrize();
        for (int frame = 0; frame < 12; frame++)
        {
            Restart(game =>
            {
                game.Run(3);
                if (State == RegattaState.Result)
                    game.RunUntil(() => Regatta.ClaimPrize().IsCompleted || State != RegattaState.Result, "it is claimed");
                game.Run(3);
                Assert.Equal((frame, coins + Regattas.Prize, RegattaState.InProgress), (frame, Owned, State));
            }, Regattas.Install);
        }

        Assert.True(claim.IsCompletedSuccessfully);
    }

    /// <summary>As on a computer that falls asleep with the claim under way.</summary>
    [Fact]
    public void A_claim_is_paid_once_when_the_next_run_is_over_before_its_answer_comes()
    {
        Begin();
        Clock.Advance(TimeSpan.FromDays(8));
        Host.Run(3);
        var (coins, claimed) = (Coins, Regatta.Run!.EventId);
        BuiltInBackend.Current.Suffer(BackendTrouble.Late(3), RegattaBackend.ClaimUrl);
        var claim = Regatta.ClaimPrize();
        Host.Run(1);
        Clock.Advance(TimeSpan.FromDays(8));
        Assert.True(Host.Await(claim, 10));
        Assert.Equal((coins + Regattas.Prize, RegattaState.Result), (Owned, State));
        Assert.NotEqual(claimed, Regatta.Run!.EventId);
    }

    /// <summary>Half a year of late, lost and senseless answers, of questions that cross each other, and of players who tap twice.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_run_is_paid_once_whatever_crosses(int seed)
    {
        string[] troubles = ["on", "on", "off", "late", "empty", "garbage", "404", "500"];
        var chance = new Random(seed);
        Begin();
        int coins = Coins;
        for (int visit = 0; visit < 60; visit++)
        {
            Clock.Advance(TimeSpan.FromDays(chance.Next(1, 9)));
            for (int call = 0; call < 4; call++)
            {
                BuiltInBackend.Current.Suffer(BackendTrouble.Parse(troubles[chance.Next(troubles.Length)]));
                if (chance.Next(2) == 0)
                    Regatta.TryFetchCurrentEvent();
                else if (State == RegattaState.Result)
                    Regatta.ClaimPrize().Forget();
                Host.Run(chance.Next(3) * chance.NextDouble() * 4);
            }
        }

        BuiltInBackend.Current.Suffer(null);
        Host.Run(130);
        if (State == RegattaState.Result)
            Claim();
        Assert.Equal(RegattaState.InProgress, State);
        int over = ContextsContainer.Get<RegattaDataService>().Started - 1;
        Assert.InRange(over, 5, 60);
        Assert.Equal(coins + over * Regattas.Prize, Owned);
    }

    /// <summary>The question was on its way when the player claimed.</summary>
    [Fact]
    public void An_answer_from_before_the_claim_is_dropped()
    {
        Begin();
        Clock.Advance(TimeSpan.FromDays(8));
        BuiltInBackend.Current.Suffer(BackendTrouble.Late(4));
        Regatta.TryFetchCurrentEvent();
        BuiltInBackend.Current.Suffer(null);
        Regatta.TryFetchCurrentEvent();
        Host.Run(0.1);
        string sailed = Regatta.Run!.EventId;
        Assert.Equal((RegattaState.Result, true), (State, Claim()));
        Host.Run(5);
        Assert.NotEqual(sailed, Regatta.Run!.EventId);
    }

    /// <summary>Nothing is known, and the backend says this.</summary>
    [Theory]
    [InlineData("new", 1, false, false, true)]
    [InlineData("", 1, false, false, false)]
    [InlineData("new", -1, false, false, false)]
    [InlineData("new", -1, true, false, true)]
    [InlineData("new", -1, true, true, false)]
    [InlineData("settled", 1, false, false, false)]
    public void Only_what_brings_something_begins(string id, int hoursLeft, bool isFinished, bool isClaimed, bool begins)
    {
        Begin();
        Tell("settled", 1, false, false);
        Regatta.Forfeit();
        Tell("", 1, false, false);
        Assert.Null(Regatta.Run);
        Tell(id, hoursLeft, isFinished, isClaimed);
        Assert.Equal(begins ? id : null, Regatta.Run?.EventId);
    }

    /// <summary>What the player is about to be shown counts.</summary>
    private static int Owned
    {
        get
        {
            ContextsContainer.Get<RewardService>().ApplyAllPending();
            return Coins;
        }
    }

    private bool Claim() => Host.Await(Regatta.ClaimPrize(), 30);

    private void Tell(string id, int hoursLeft, bool isFinished, bool isClaimed)
    {
        long end = new DateTimeOffset(Clock.UtcNow.AddHours(hoursLeft)).ToUnixTimeSeconds();
        BuiltInBackend.Current.Suffer(
            BackendTrouble.Says(Json.Write(new { eventId = id, finishTime = end, isFinished, isClaimed })), RegattaBackend.GetUrl);
        Regatta.TryFetchCurrentEvent();
        Host.Run(0.1);
    }

    private void Begin() => Start(30, features: Regattas.Install);
}
