using System.Numerics;
using Engine.Rendering;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;
using Modules.Staging;

namespace Game.Tests.Gameplay.UI;

public sealed class WinTests : PlayFlowTest
{
    protected override bool HasEvents => false;

    [Fact]
    public void A_tap_ends_the_party_and_the_next_level_begins_with_the_coins_of_the_last()
    {
        WinLevel();
        Host.Run(1.4);
        Game.TapAt(Vector3.Zero);
        Host.Run(0.05);
        Assert.True(IsOpen("LevelWinPopUp"));

        Game.RunUntil(() => Game.HasButton("Next level"), "the way on is there");
        Tap("Next level");
        AssertPlaying();
        Assert.Equal(25, Player.GetLevel());
        Assert.Equal(520, Coins);
    }

    /// <summary>Whoever leaves the first levels plays them all again.</summary>
    [Fact]
    public void A_first_level_that_was_won_before_is_no_first_try()
    {
        Play("level 24\nlevel 2\nwin\nwait 2");
        Assert.Equal((3, 0), (Player.GetLevel(), Player.GetFirstTryLevelWinCount()));
    }

    [Theory]
    [InlineData(LevelDifficultyType.Regular, 1.5, 2)]
    [InlineData(LevelDifficultyType.Hard, 3, 3.5)]
    [InlineData(LevelDifficultyType.SuperHard, 3, 3.5)]
    public void The_next_level_can_soon_begin_but_a_hard_one_is_celebrated(LevelDifficultyType difficulty, double notBefore, double after)
    {
        Play("level 24");
        SignalBus.Get<OpenPopUpSignal>().Invoke(new LevelCongratsPopupArguments { ShouldShowWinPopup = true, Difficulty = difficulty });
        Host.Run(notBefore);
        Assert.False(Game.HasButton("Next level"));
        Host.Run(after - notBefore);
        Assert.True(Game.HasButton("Next level"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_an_event_gave_is_in_hand_in_the_next_level_and_still_shown_at_home(bool isWonToo)
    {
        ContextsContainer.Get<RewardService>().QueueBulkReward(CurrencyEarnReason.KeyBlaze, new() { CurrencyType = CurrencyType.Undo, Amount = 2 });
        int undos = Inventory.GetCurrencyAmountByTypeIncludingPending(CurrencyType.Undo);
        WinLevel();
        Host.RunUntil(() => IsOpen("LevelWinPopUp"), 5);
        Tap("Next level");
        AssertPlaying();
        Assert.Equal(undos, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Undo));

        Play(isWonToo ? "win" : "lose");
        Play("home");
        if (isWonToo)
            Tap("Claim"); // a new booster comes first
        Game.RunUntil(() => Game.HasButton("Collect"), "the reward is shown");
        Host.Run(2);
        Tap("Collect");
        Host.Run(3);
        Assert.Equal((undos, isWonToo ? 540 : 520), (Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Undo), Coins));
    }

    [Fact]
    public void The_petals_of_the_party_fall_on_over_the_panel()
    {
        WinLevel();
        Host.Run(1.4);
        var falling = Petals().ToList();
        Game.TapAt(Vector3.Zero);
        Host.RunUntil(() => IsOpen("LevelWinPopUp"), 3);
        Assert.NotEmpty(falling);
        Assert.Subset(Petals().ToHashSet(), falling.ToHashSet());

        IEnumerable<ParticleEmitter> Petals() => World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<PopUp>())
            .SelectMany(popUp => popUp.Object.GetAllBelow<ParticleEmitter>()).Where(emitter => emitter.Count > 0);
    }

    [Fact]
    public void After_a_win_there_is_a_way_home_where_the_coins_are_paid()
    {
        WinLevel();
        Host.RunUntil(() => IsOpen("LevelWinPopUp"), 5);
        Tap("Home");
        Host.RunUntil(() => ContextsContainer.IsHomeContext, 8);
        Settle();
        Host.Run(3);
        Assert.Equal(520, Coins);
    }

    [Fact]
    public void The_level_without_coins_leads_home_after_the_party()
    {
        Play("level 24");
        int changes = 0;
        SignalBus.Get<ContextChangedSignal>().Subscribe(() => changes++);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new LevelCongratsPopupArguments());
        Host.Run(1.6);
        Game.TapAt(Vector3.Zero);
        Game.TapAt(Vector3.Zero); // in a hurry
        Host.RunUntil(() => ContextsContainer.IsHomeContext, 8);
        Host.Run(3); // what home shows first
        Assert.Equal(1, changes);
        Assert.True(ContextsContainer.Get<InputService>().IsActive);
    }

    [Theory]
    [InlineData(true, 540)]
    [InlineData(false, 520)]
    public void A_video_doubles_the_coins_if_it_is_watched(bool isWatched, int coins)
    {
        WinLevel();
        Host.RunUntil(() => IsOpen("LevelWinPopUp"), 5);
        Host.RunUntil(ContextsContainer.Get<AdService>().IsRewardedReady, 3);
        Host.Run(1);
        Tap("Make it");
        Host.Run(1);
        if (!isWatched)
            Game.TapAt(new Vector3(1004.6f, 8.8f, 0)); // the ad's own close button
        Host.RunUntil(() => ContextsContainer.IsHomeContext, 8);
        Settle();
        Host.Run(3);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void Next_level_keeps_its_place_with_and_without_an_offer()
    {
        var places = new List<float>();
        foreach (bool hasOffer in (bool[])[true, false])
        {
            ContextsContainer.Get<AdConfigService>().SetAdConfigModels(new AdConfigModel { IsNew2xRewardedEnabled = hasOffer }, new());
            WinLevel();
            Game.RunUntil(() => Game.HasButton("Next level"), "the level is won");
            Host.Run(1);
            Assert.Equal(hasOffer, Game.HasButton("Make it"));
            places.Add(ScreenSight.Find("Next level")!.Transform.Position.Y);
            Tap("Next level");
            AssertPlaying();
        }

        Assert.Equal(places[0], places[1], 0.01f);
    }
}
