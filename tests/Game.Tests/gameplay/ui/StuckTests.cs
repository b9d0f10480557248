using Engine.Rendering;
using Engine.Scenes;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Lives;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.GamePlay.UI.Hud;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.UI;

public sealed class StuckTests : PlayFlowTest
{
    private static int ParkedCars => ContextsContainer.Get<SuperUndoLogicHandler>().GetSuperUndoItems().Count;

    [Fact]
    public void The_first_way_on_is_free_and_the_next_ones_cost_more_and_more()
    {
        GetStuck();
        Tap("Add Space");
        AssertPlaying();
        Assert.Equal((500, 3), (Coins, ParkedCars));

        var playOn = ContextsContainer.Get<PlayOnLogicHandler>();
        Assert.Equal(1200, playOn.GetPlayOnPrice());
        Inventory.Earn(CurrencyType.Coin, 800);
        Assert.True(playOn.TryUse());
        Assert.False(playOn.TryUse()); // a hasty second tap
        Assert.Equal(100, Coins);
        Clock.Advance(TimeSpan.FromHours(-1));
        Host.Run(0.5);
        Assert.True(playOn.IsCooldownComplete(World.Time.Now));

        Level.LevelStats.PlayOnUsage++;
        Assert.Equal(1500, playOn.GetPlayOnPrice());
    }

    [Fact]
    public void Without_coins_the_question_stays_and_asks_again()
    {
        Inventory.MarkFreePlayOnAsUsed();
        GetStuck();
        Tap("Add Space");
        Host.Run(1);
        Assert.True(IsOpen("StorePopUp"));

        Tap("ui/button-close");
        Host.Run(1);
        Assert.Equal(500, Coins);
        Inventory.Earn(CurrencyType.Coin, 400);
        Tap("Add Space");
        AssertPlaying();
        Assert.Equal((0, 3), (Coins, ParkedCars));
    }

    [Fact]
    public void With_neither_room_nor_time_a_way_on_brings_both()
    {
        GetStuck();
        Level.LevelTimer.AddTime(-Level.LevelTimer.RemainingTime);
        Tap("Add Space");
        AssertPlaying();
        Assert.Equal(3, ParkedCars);
        Assert.InRange(Level.LevelTimer.RemainingTime, 55, 60);
    }

    [Fact]
    public void Out_of_time_a_way_on_brings_time_and_parks_nothing()
    {
        Play("level 24");
        Level.LevelTimer.AddTime(-Level.LevelTimer.RemainingTime);
        Host.RunUntil(() => IsOpen("StuckPopup"), 3);
        Host.Run(1);
        Tap("Add Time");
        AssertPlaying();
        Assert.Equal(0, ParkedCars);
        Assert.InRange(Level.LevelTimer.RemainingTime, 55, 60);
    }

    [Fact]
    public void Giving_up_warns_first_and_then_offers_the_level_again()
    {
        GetStuck();
        int lives = Lives;
        Tap("Give up");
        Host.Run(1.5);
        Assert.Equal((true, GamePlayStateType.StuckState), (IsOpen("StuckAreYouSurePopup"), State));

        Tap("Give up");
        Host.Run(1.5);
        Assert.Equal((true, GamePlayStateType.TryAgainState), (IsOpen("TryAgainPopup"), State));

        Tap("Try again");
        AssertPlaying();
        Assert.Equal(lives - 1, Lives);
    }

    [Fact]
    public void The_last_place_flashes_when_a_car_sits_down_before_it_not_when_one_is_called_back()
    {
        Game.Open(LevelTexts.Board("RBYGVOP"));
        for (int x = 0; x < 6; x++)
            Game.Tap(x, 0);
        var warning = World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<SpriteRenderer>())
            .Single(sprite => sprite.Object.Name == "LastSlotWarning");
        Game.RunUntil(() => warning.Alpha > 0.5f, "the last place flashes");

        Game.Tap(6, 0);
        Game.Run(0.2);
        Assert.Equal(0, warning.Alpha);
        Tap("icons/undo");
        Game.Run(1);
        Assert.Equal(0, warning.Alpha);

        Tap("icons/undo");
        Game.Run(1);
        Game.Tap(5, 0);
        Game.RunUntil(() => warning.Alpha > 0.5f, "it flashes again");
    }

    [Fact]
    public void Nine_parked_cars_stand_within_reach()
    {
        Game.Open(LevelTexts.Board("RRR\nRBY\nGVO\nPNT"));
        var row = ContextsContainer.Get<SuperUndoLogicHandler>();
        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 3; x++)
                Game.Tap(x, y);
            Game.RunUntil(() => PlayedGame.IsAtRest, "three cars are seated");
            Level.BoosterManager.UseSuperUndoLogic(3);
            Game.RunUntil(() => PlayedGame.IsAtRest, "they are parked");
        }

        Game.Run(0.5);
        var places = row.GetSuperUndoItems().Select(item => item.BoardItem.BoardItemView!.Transform.Position).ToList();
        Assert.Equal((StackView.PositionInRow(0, 0).X, StackView.PositionInRow(6, 0).X), (places[0].X, places[8].X));
        for (int left = 9; left > 3; left--)
        {
            Assert.Equal(left, ParkedCars);
            Game.TapAt(row.GetSuperUndoItems()[^1].BoardItem.BoardItemView!.Transform.Position);
            Game.RunUntil(() => PlayedGame.IsAtRest, "the car is back in the holder");
        }
    }

    /// <summary>The boosters wait below its edge.</summary>
    [Fact]
    public void A_window_that_grows_meanwhile_brings_nothing_back()
    {
        GetStuck();
        World.Screen.Resize(540, 1300);
        Host.Run(0.1);
        var boosters = World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<BoosterButtonAnimationHandler>()).Single().Boosters;
        Assert.All(boosters, booster => Assert.False(IsSeen(booster), booster.Name));

        Tap("Add Space");
        AssertPlaying();
        Assert.All(boosters, booster => Assert.True(IsSeen(booster), booster.Name));

        bool IsSeen(GameObject booster) =>
            World.Camera!.WorldToScreen(booster.Transform.Position) is var place && place.X > 0 && place.X < 540 && place.Y > 0 && place.Y < 1300;
    }

    [Fact]
    public void Lost_and_restarted_boards_leave_no_listeners()
    {
        LoseAndTryAgain();
        int before = SignalBus.Bus.HandlerCount;
        LoseAndTryAgain();
        LoseAndTryAgain();
        Assert.Equal(before, SignalBus.Bus.HandlerCount);
    }

    [Fact]
    public void The_warning_too_sells_a_way_on()
    {
        GetStuck();
        Tap("Give up");
        Host.Run(1.5);
        Tap("Play on");
        AssertPlaying();
        Assert.Equal(3, ParkedCars);
    }

    [Fact]
    public void Without_lives_trying_again_asks_for_new_ones()
    {
        GetStuck();
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, Lives);
        Inventory.Earn(CurrencyType.Coin, 400);
        Tap("Give up");
        Host.Run(1.5);
        Tap("Give up");
        Host.Run(1.5);
        Tap("Try again");
        Host.Run(1);
        Assert.True(IsOpen("RefillPopUp"));

        Tap("Refill"); // 900 coins are just enough
        Host.Run(1);
        Assert.Equal((0, 5), (Coins, Lives));
        Tap("Try again");
        AssertPlaying();
    }

    private void LoseAndTryAgain()
    {
        GetStuck();
        Tap("Give up");
        Host.Run(1.5);
        Tap("Give up");
        Host.Run(1.5);
        Inventory.Earn(CurrencyType.Life, 2);
        Tap("Try again");
        AssertPlaying();
    }
}
