using Game.Tests.Play;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.KeyBlaze;
using Modules.Infrastructure;
using Modules.Staging;

namespace Game.Tests.Events;

/// <summary>The lane as a player sees it at home.</summary>
public sealed class KeyLaneTests : GameRun
{
    protected override string OnlyEvent => "events/keys";

    private static KeyBlazeService Lane => ContextsContainer.Get<KeyBlazeService>();

    private static KeyBlazeDataService Data => ContextsContainer.Get<KeyBlazeDataService>();

    /// <summary>However the player comes home, and whatever he played since he opened the last door.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("next\nwin")]
    [InlineData("next\nwin\nnext\nwin")]
    [InlineData("next\nlose")]
    [InlineData("later 3d")] // the event ends while the win is shown
    public void The_grand_prize_is_seen_as_such(string played)
    {
        Begin();
        int before = Coins;
        Play($"debug Key Lane before the grand prize\nnext\nwin\n{played}");
        GoHome();
        Game.RunUntil(() => Game.HasButton("Tap to claim"), "the prize is there");
        Assert.Contains(
            ContextsContainer.Get<IPopUpService>().GetPopUp<RewardPopup>()!.Object.GetAllBelow<Label>(), label => label.Text == "You have opened every door!");
        Game.TapButton("Tap to claim");
        Game.RunUntil(() => Game.HasButton($"Level {Player.GetLevel()}"), "home can be touched");
        Assert.InRange(Coins - before, 2500, 2900); // and those of the levels
        Assert.Null(ContextsContainer.Get<KeyBlazeController>().Door);
    }

    /// <summary>Whatever the key, the bar and the streak are doing; the next visit begins with the true numbers.</summary>
    [Fact]
    public void The_next_level_begins_at_once_at_any_moment()
    {
        const int Level = 82; // with nothing new, also on the Journey
        const string Next = "Level 83";
        Begin(Level);
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.KeyBlazeConfigModel.RewardSteps =
            [new() { NeededKeyCount = 1000, RewardModel = new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 1 } }];
        Play("next");
        for (double moment = 0; moment < 9; moment += 0.3)
        {
            var (keys, multiplier) = (Data.GetRewardScore(), Lane.GetMultiplierAmountForCurrentStep());
            Player.SetLevel(Level);
            Play("win");
            GoHome();
            AssertShown(keys, multiplier);
            Game.Run(moment);
            Game.RunUntil(() => Game.HasButton(Next) && InputBlock.Open.All(block => block.Allowed is not null), "the next level can be started");
            Game.TapButton(Next);
            Game.RunUntil(() => ContextsContainer.IsGamePlayContext, "it begins", seconds: 0.1);
            Game.RunUntil(() => PlayedGame.IsPlaying, "the board is there");
        }

        Play("win");
        GoHome();
        Game.Run(10);
        AssertShown(Data.GetRewardScore(), Lane.GetMultiplierAmountForCurrentStep());
    }

    private static void AssertShown(int keys, int multiplier) =>
        Assert.True(ScreenSight.Find($"{keys}/1000") is not null && ScreenSight.Find($"x{multiplier}") is not null, $"{keys} keys, x{multiplier}");

    private void Begin(int level = 40)
    {
        Start(level);
        Clock.Advance(EventCalendar.KeyLane.Next(Clock.UtcNow).Start.AddHours(1) - Clock.UtcNow);
        Lane.IntervalUpdate();
        Play("next\nlose\nhome\naccept"); // the level's end asks, and the event shows itself
        Assert.Equal(KeyBlazeStateType.InProgress, ContextsContainer.Get<KeyBlazeStateService>().GetState());
    }

    private void GoHome()
    {
        Game.TapButton("Home");
        Game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
    }
}
