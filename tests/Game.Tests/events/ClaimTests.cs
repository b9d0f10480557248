using System.Numerics;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>From the button of a result to the coins in the counter. Each test also fails when it leaves touches blocked.</summary>
public sealed class ClaimTests : GameRun
{
    private readonly List<string> _steps = [];

    [Fact]
    public void The_prize_is_shown_and_flies_into_the_counter()
    {
        StartInResult();
        int coins = Coins;

        var claim = Claim(Regattas.Prize);
        Host.Run(2);
        Assert.Equal(coins, Coins);
        World.Pointer.Press(new Vector2(270, 480));
        Host.Run(0.05);
        World.Pointer.Release(new Vector2(270, 480));
        Host.Await(claim, 10);

        Assert.Equal(coins + Regattas.Prize, Coins);
        Assert.Equal(["counter", "next"], _steps);
        ContextsContainer.Get<RewardService>().ApplyAllPending();
        Assert.Equal(coins + Regattas.Prize, Coins);
    }

    [Fact]
    public void Without_a_network_it_says_so_and_can_be_tried_again()
    {
        StartInResult();
        bool isTold = false;
        SignalBus.Get<ShowNoConnectionTextSignal>().Subscribe(() => isTold = true);
        BuiltInBackend.Current.Suffer(BackendTrouble.Parse("off"));

        Host.Await(Claim(Regattas.Prize), 20);
        Assert.True(isTold);
        Assert.Empty(_steps);

        BuiltInBackend.Current.Suffer(null);
        Host.Await(Claim(0), 20);
        Assert.Equal(["next"], _steps);
    }

    private Task Claim(int prize) => new ClaimRegattaCommand(_steps)
    {
        ShownReward = prize > 0 ? new RewardModel { CurrencyType = CurrencyType.Coin, Amount = prize } : null,
    }.ExecuteAsync();

    private void StartInResult()
    {
        Start(30, features: Regattas.Install);
        Clock.Advance(TimeSpan.FromDays(8));
        Host.Run(3);
        Assert.Equal(RegattaState.Result, ContextsContainer.Get<RegattaStateService>().GetState());
    }

    private sealed class ClaimRegattaCommand(List<string> steps) : ClaimLeaderboardCommand
    {
        protected override CurrencyEarnReason PaidFor => CurrencyEarnReason.WeeklyTournament;

        protected override EarnReason ShownFor => EarnReason.WeeklyTournament;

        protected override Task<bool> Claim() => ContextsContainer.Get<RegattaService>().ClaimPrize();

        protected override Task GoToCounter()
        {
            steps.Add("counter");
            return Task.CompletedTask;
        }

        protected override Task ShowNext(InputBlock block)
        {
            steps.Add("next");
            return Task.CompletedTask;
        }
    }
}
