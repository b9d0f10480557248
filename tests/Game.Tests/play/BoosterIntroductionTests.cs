using Engine.Storage;
using Game.Tests.LevelFiles;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>How a player comes to the boosters, and what they cost.</summary>
public sealed class BoosterIntroductionTests : GameRun
{
    private readonly List<string> _events = [];

    public BoosterIntroductionTests() => LocalReports.Current.Written += report =>
        _events.Add($"{report.Name} {report.Values.FirstOrDefault(value => value.Key == "booster_type").Value}".Trim());

    [Theory]
    [InlineData(6, CurrencyType.Undo)]
    [InlineData(16, CurrencyType.Shuffle)]
    [InlineData(26, CurrencyType.SuperUndo)]
    [InlineData(36, CurrencyType.Magnet)]
    public void Each_booster_is_shown_at_home_and_free_once_in_its_level(int level, CurrencyType booster)
    {
        Start(level);
        Game.TapButton("Claim");
        Game.TapButton($"Level {level}");
        for (int tries = 0; tries < 2; tries++)
        {
            Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
            Assert.True(ContextsContainer.Get<BoostersService>().IsBoosterLocked(booster));
            while (!Game.HasButton("Free"))
            {
                Game.PressAnyCar(0);
                Game.Run(0.3);
            }

            int left = PlayedGame.Level.LevelTimer.RemainingTime;
            Host.SetPaused(true);
            Host.SetPaused(false);
            Game.Run(5);
            Assert.Equal((left, 2), (PlayedGame.Level.LevelTimer.RemainingTime, Stock(booster)));
            Game.TapButton("Free");
            Game.RunUntil(() =>
            {
                Game.FollowFinger(); // Super Undo has a second step
                return PlayedGame.IsPlaying && Game.TakesTouches;
            }, "play goes on");
            Assert.False(ContextsContainer.Get<BoostersService>().IsBoosterLocked(booster));
            Assert.Equal(2, Stock(booster));
            ContextsContainer.Get<GamePlayStateManager>().LevelInit();
        }

        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        Assert.Equal(
            [$"booster_popup_impression {booster}", $"booster_popup_claimed {booster}", $"booster_tutorial_impression {booster}",
                $"booster_tutorial_use {booster}"],
            _events.Where(name => name.StartsWith("booster", StringComparison.Ordinal)).Distinct());
        Restart(game => game.RunUntil(() => game.HasButton($"Level {level}"), "home has nothing more to show"));
    }

    /// <summary>The board's cars can come into the holder in many ways; the player must be able to go on after each.</summary>
    [Fact]
    public void An_introduction_waits_until_its_booster_can_act()
    {
        Start(36);
        Game.TapButton("Claim");
        Game.Open(LevelTexts.Board("RRBB\nGGGG")); // nothing is left to match with for any of them
        for (int x = 0; x < 4; x++)
        {
            Game.Tap(x, 0);
            Game.RunUntil(() => PlayedGame.IsAtRest && Game.TakesTouches, "the next car can be tapped");
        }

        Assert.False(Game.HasButton("Free"));
    }

    /// <summary>Halfway through its work one red is neither on the board nor in the holder, and three could be matched.</summary>
    [Theory]
    [InlineData(CurrencyType.Undo)]
    [InlineData(CurrencyType.SuperUndo)]
    public void No_introduction_opens_halfway_through_another_booster(CurrencyType booster)
    {
        Start(36);
        Game.TapButton("Claim");
        Inventory.Earn(booster, 100);
        for (int frames = 0; frames < 60; frames += 2)
        {
            Game.Open(LevelTexts.Board("RRRRBB"));
            Game.Tap(0, 0);
            Game.RunUntil(() => PlayedGame.IsAtRest && Game.TakesTouches, "the next car can be tapped");
            Game.Tap(1, 0);
            Game.Run(frames / 60f);
            Game.TryPress(ContextsContainer.Get<GamePlayUI>().Boosters.GetBoosterButton(booster).Object);
            Game.RunUntil(() => PlayedGame.IsAtRest && Game.TakesTouches, $"play goes on, {frames} frames after the tap");
        }
    }

    /// <summary>Undo doesn't reach beyond a lift's new layer.</summary>
    [Fact]
    public void A_lift_that_rises_behind_the_introduction_of_Undo_locks_nobody_in()
    {
        Start(6);
        Game.TapButton("Claim");
        Game.Open(LevelTexts.Board("RBYG"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => Game.HasButton("Free"), "the introduction comes");
        PlayedGame.Level.Board.Services.ActionHistory.RecordGameAction(new GameAction { GameActionType = GameActionType.SpawnElevatorLayer });
        Game.TapButton("Free");
        Game.RunUntil(() => PlayedGame.IsPlaying && Game.TakesTouches, "play goes on");
        Game.Tap(3, 0);
        Game.TapButton("Free");
        Game.RunUntil(() => PlayedGame.IsPlaying && PlayedGame.Holder.GetStackItemsCount() == 3, "the fourth car drives back");
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void An_introduction_comes_with_as_many_cars_as_configured_whatever_their_colours(int cars)
    {
        Start(6);
        Game.TapButton("Claim");
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.BoostersIntroConfigModelV2.BoostersIntroModels.Find(entry => entry.Level == 6)!
            .TriggerCount = cars;
        Game.Open(LevelTexts.Board("RRBR"));
        for (int x = 1; x < cars; x++)
        {
            Game.Tap(x - 1, 0);
            Game.RunUntil(() => PlayedGame.IsAtRest && Game.TakesTouches, "the next car can be tapped");
        }

        Game.Tap(cars - 1, 0);
        Game.TapButton("Free");
        Game.RunUntil(() => PlayedGame.IsPlaying && PlayedGame.Holder.GetStackItemsCount() == cars - 1, "the last car drives back");
    }

    /// <summary>A match that leaves during the pause changes the holder.</summary>
    [Fact]
    public void No_introduction_opens_over_the_pause()
    {
        Start(26);
        Game.TapButton("Claim");
        Game.Open(LevelTexts.Board("RBY"));
        var boosters = ContextsContainer.Get<BoostersService>();
        Game.Tap(0, 0);
        Game.RunUntil(() => PlayedGame.IsAtRest, "the car sits");
        Host.SetPaused(true);
        Host.SetPaused(false);
        boosters.OnHolderChanged(waiting: 3, isAnyOnItsWay: false, isMatchAhead: false);
        Assert.False(boosters.HasUsedFreeBooster);

        Game.TapButton("Play on");
        Game.Tap(1, 0);
        Game.Tap(2, 0);
        Game.RunUntil(() => Game.HasButton("Free"), "the introduction comes in its time");
    }

    /// <summary>Reminders would wait there for ever.</summary>
    [Fact]
    public void A_level_left_just_before_an_introduction_blocks_no_touches_at_home()
    {
        Start(6);
        Game.TapButton("Claim");
        Game.Open(LevelTexts.Board("RBY"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Assert.False(Game.TakesTouches);
        Play("home"); // it ends when nothing blocks any more
    }

    /// <summary>The configuration of a newer game has come to this one.</summary>
    [Fact]
    public void A_booster_that_this_game_does_not_have_stops_nobody()
    {
        Start(50);
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.BoostersIntroConfigModelV2.BoostersIntroModels.Add(
            new() { BoosterType = (CurrencyType)99, Level = 50, TriggerCount = 1, LevelSeeds = ["099-1a"] });
        Game.Open(LevelTexts.Board("RBY"));
        for (int x = 0; x < 3; x++)
        {
            Game.Tap(x, 0);
            Game.RunUntil(() => PlayedGame.IsAtRest && Game.TakesTouches, "the next car can be tapped");
        }

        Assert.False(ContextsContainer.Get<BoostersService>().ShouldShowBoosterIntroPopupOnHome());
        Assert.Empty(ContextsContainer.Get<BoostersService>().GetBoosterSeedIds(50));
    }

    /// <summary>The list was saved by a game that had fewer boosters.</summary>
    [Fact]
    public void A_booster_that_the_saved_list_lacks_is_shown_once()
    {
        World.Settings.SetText("BoostersIntroModel", """{"boosterIntroStatusModels":[{"boosterType":5,"isShownInPopup":true}]}""");
        Start(6);
        Game.TapButton("Claim");
        Game.RunUntil(() => Game.HasButton("Level 6"), "home has nothing more to show");
        Restart(game => game.RunUntil(() => game.HasButton("Level 6"), "home has nothing more to show"));
    }

    [Fact]
    public void A_booster_costs_one_of_the_stock_then_coins_then_asks_for_more()
    {
        Start(50);
        Game.Open(LevelTexts.Board("RBYGVOP\nRBYGVOP\nRBYGVOP"));
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Undo, 1);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Coin, Coins - 350);
        _events.Clear();
        Game.TapButton("icons/undo"); // nothing to take back yet
        Assert.Equal((1, 350), (Stock(CurrencyType.Undo), Coins));
        foreach (var (stock, coins) in ((int, int)[])[(0, 350), (0, 50), (0, 50)])
        {
            Game.Tap(0, 0);
            Game.RunUntil(() => PlayedGame.IsAtRest, "the car sits");
            Game.TapButton("icons/undo");
            Game.Run(1);
            Assert.Equal((stock, coins), (Stock(CurrencyType.Undo), Coins));
        }

        Assert.Equal(GamePlayStateType.GamePauseState, PlayedGame.State);
        Game.TapButton("ui/button-close"); // of the store
        Game.RunUntil(() => PlayedGame.IsPlaying, "play goes on");
        Assert.Equal(["booster_used undo", "coin_spent", "booster_purchased undo", "booster_used undo"],
            _events.Where(name => name.StartsWith("booster", StringComparison.Ordinal) || name == "coin_spent"));
    }

    [Fact]
    public void The_boards_of_introductions_are_there()
    {
        var config = new FirebaseConfigPersistenceService("1.0").GetDefaultConfigs().BoostersIntroConfigModelV2;
        Assert.Equal(BoostersDataService.All, config.BoostersIntroModels.ConvertAll(entry => entry.BoosterType));
        Assert.All(config.BoostersIntroModels.SelectMany(entry => entry.LevelSeeds), seed => Assert.NotNull(Resources.Text($"DefaultLevels/{seed}")));
    }

    private static int Stock(CurrencyType booster) => Inventory.GetVisibleCurrencyAmountByType(booster);
}
