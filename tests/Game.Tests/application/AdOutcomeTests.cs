using Engine.Rendering;
using Engine.Storage;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.Application.Ads.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Lives;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Game.Tests.Application;

/// <summary>Whatever becomes of an ad, the player goes on, and gets exactly what was earned.</summary>
public sealed class AdOutcomeTests : GameRun
{
    /// <summary>With an interstitial at every occasion.</summary>
    private void Start(LocalAdOutcome outcome)
    {
        string folder = Path.Combine(World.Files.Temporary, "deployment");
        SafeFile.Write(Path.Combine(folder, "AdConfigModel.json"), """
            {
                "isInterEnabled": true, "isLifeRewardedEnabled": true, "isNew2xRewardedEnabled": true, "coinAmountNew2xRewardedForRegular": 100
            }
            """u8);
        World.Settings.SetText("RemoteConfigFolder", folder);
        World.Settings.SetText("LocalAds", outcome.ToString());
        Start(24);
        Host.Run(3);
    }

    protected override bool HasEvents => false;

    [Theory]
    [InlineData(LocalAdOutcome.NoneReady, 2)]
    [InlineData(LocalAdOutcome.FailsToShow, 2)]
    [InlineData(LocalAdOutcome.ClosedEarly, 2)]
    [InlineData(LocalAdOutcome.Rewarded, 3)]
    public void A_life_for_a_video(LocalAdOutcome outcome, int lives)
    {
        Start(outcome);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 3);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.LobbyHeartIcon));
        Game.TapButton("One life");
        Host.Run(3);
        Assert.Equal((lives, 500), (Lives, Coins));

        if (outcome != LocalAdOutcome.Rewarded)
            Game.TapButton("ui/button-close");
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
    }

    [Fact]
    public void Lives_that_come_while_they_are_offered_are_seen_and_end_the_offer()
    {
        Start(LocalAdOutcome.Rewarded);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new RefillPopupArguments(RefillPopUpOpenReason.LobbyHeartIcon));
        Host.Run(1);
        Assert.Equal((1, true), (EmptyHearts(), Game.HasButton("One life")));

        Clock.Advance(TimeSpan.FromMinutes(30));
        Host.Run(1.5);
        Assert.Equal((0, false), (EmptyHearts(), Game.HasButton("One life")));

        static int EmptyHearts() => ContextsContainer.Get<IPopUpService>().GetPopUp<RefillPopUp>()!.Object.GetAllBelow<SpriteRenderer>()
            .Count(heart => heart.Sprite?.Name == "icons/heart-empty");
    }

    [Theory]
    [InlineData(LocalAdOutcome.NoneReady, 520)]
    [InlineData(LocalAdOutcome.FailsToShow, 520)]
    [InlineData(LocalAdOutcome.ClosedEarly, 520)]
    [InlineData(LocalAdOutcome.Rewarded, 600)]
    public void More_coins_for_a_video_and_interstitials_after_a_win_and_a_loss(LocalAdOutcome outcome, int coins)
    {
        Start(outcome);
        Game.Open(LevelTexts.Board("RBYGVOP"));
        for (int x = 0; x < 7; x++)
            Game.Tap(x, 0);
        Game.TapButton("Give up");
        Host.Run(1.5);
        Game.TapButton("Give up");
        Game.TapButton("Try again");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins anew");

        Game.Open(LevelTexts.Board("RRR"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.TapButton("Make it");
        if (outcome == LocalAdOutcome.NoneReady)
            Game.TapButton("Home");
        Game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
        Settle();
        Host.Run(3);
        Assert.Equal(coins, Coins);
        Game.TapButton("Level 25");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the next level begins");
    }
}
