using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.GamePlay.Lives;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.GamePlay.UI.Hud;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.UI;

public sealed class QuitTests : PlayFlowTest
{
    private const string WayOut = "icons/nav-home/plain";

    [Fact]
    public void A_minimised_level_waits_behind_the_pause()
    {
        Play("level 24");
        Host.SetPaused(true);
        Host.SetPaused(false);
        int left = Level.LevelTimer.RemainingTime;
        Host.Run(5);
        Assert.Equal((true, left), (IsOpen("LevelPausePopup"), Level.LevelTimer.RemainingTime));

        Tap("Play on");
        AssertPlaying();
        Host.Run(1);
        Assert.True(Level.LevelTimer.RemainingTime < left);
    }

    /// <summary>It may also have come to the front while the level began.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_behind_another_window_waits_behind_the_pause(bool wasBefore)
    {
        if (wasBefore)
            Host.SetFocus(false);
        Play("level 24");
        Host.SetFocus(false);
        Host.Run(1);
        int left = Level.LevelTimer.RemainingTime;
        Host.Run(5);
        Assert.Equal((true, left), (IsOpen("LevelPausePopup"), Level.LevelTimer.RemainingTime));

        Tap("Play on"); // some systems don't tell of a window that is touched
        Host.Run(1);
        AssertPlaying();
    }

    /// <param name="wasBefore">One was open at home when the play screen was loaded.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_coins_make_way_for_a_pop_up_as_large_as_the_window(bool wasBefore)
    {
        if (wasBefore)
            SignalBus.Get<ScreenIsCoveredSignal>().Invoke(true);
        Play("level 24");
        if (wasBefore)
            SignalBus.Get<ScreenIsCoveredSignal>().Invoke(false);
        Host.SetPaused(true);
        Host.SetPaused(false);
        Host.Run(1);
        var coins = World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<GameplayCoinCurrencySortOrderHandler>()).Single();
        float y = coins.Counter.Transform.LocalPosition.Y;

        SignalBus.Get<ScreenIsCoveredSignal>().Invoke(true);
        Host.Run(1);
        Assert.True(coins.Counter.Transform.Position.Y > ScreenMarkers.HalfWindow().Y);
        SignalBus.Get<ScreenIsCoveredSignal>().Invoke(false);
        Host.Run(1);
        Assert.Equal(y, coins.Counter.Transform.LocalPosition.Y);
    }

    [Fact]
    public void Escape_pauses_and_closes_what_can_be_closed()
    {
        Play("level 24\nkey Escape\nwait 1");
        Assert.True(IsOpen("LevelPausePopup"));
        Play("key Escape");
        AssertPlaying();

        Play("key Escape\nwait 1");
        Tap("Quit level");
        Play("wait 1\nkey Escape\nwait 1");
        Assert.True(IsOpen("QuitAreYouSurePopup")); // it has to be answered
    }

    [Fact]
    public void Escape_takes_the_only_way_on()
    {
        Play("level 24");
        SignalBus.Get<OpenPopUpSignal>().Invoke(PurchaseResultPopupArguments.CreateFailPopup());
        Play("wait 1\nkey Escape");
        AssertPlaying();
    }

    [Fact]
    public void A_won_level_has_no_pause_any_more()
    {
        PlayRow("RRR");
        Host.RunUntil(() => Level.LevelWinLoseHandler.IsEnding, 8);
        Host.SetPaused(true);
        Host.SetPaused(false);

        Assert.False(IsOpen("LevelPausePopup"));
        Host.RunUntil(() => IsOpen("LevelCongratsPopUp"), 8);
        EndsWithTouchesBlocked = true; // the fireworks come first
    }

    /// <summary>The last three still have to match.</summary>
    [Fact]
    public void A_pause_just_before_the_win_only_delays_it()
    {
        PlayRow("RRR");
        Host.RunUntil(() => PlayedGame.Holder.GetItemCountSitOnStack() == 3, 8);
        Host.SetPaused(true);
        Host.SetPaused(false);
        Host.Run(4);
        Assert.True(IsOpen("LevelPausePopup"));

        Tap("Play on");
        Host.RunUntil(() => IsOpen("LevelCongratsPopUp"), 8);
        EndsWithTouchesBlocked = true; // the fireworks come first
    }

    /// <summary>The match that ends meanwhile must not decide anything any more.</summary>
    [Fact]
    public void Home_can_be_touched_whenever_the_level_was_left()
    {
        for (double seconds = 0; seconds < 0.8; seconds += 0.1)
        {
            PlayRow("RRR");
            Host.RunUntil(() => PlayedGame.Holder.GetItemCountSitOnStack() == 3, 8);
            Host.Run(seconds);
            Assert.Equal(GamePlayStateType.ActivePlayState, State);
            Play("home");
            Host.Run(3);
            Assert.True(ContextsContainer.Get<InputService>().IsActive, $"Touches are off, {seconds} s after the last car came.");
        }
    }

    [Fact]
    public void A_level_minimised_after_its_time_does_not_freeze()
    {
        Play("level 24");
        var free = Level.CellGrid.First(cell => cell.BoardItem is { IsEnabled: true }).BoardPosition;
        Play($"tapcell {free.x} {free.y}");
        Level.LevelTimer.AddTime(-Level.LevelTimer.RemainingTime);
        Host.Run(0.1);
        Assert.Equal(GamePlayStateType.ActivePlayState, State); // the car still drives
        Host.SetPaused(true);
        Host.SetPaused(false);

        Host.RunUntil(() => IsOpen("StuckPopup"), 8);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Quitting_can_be_refused_or_leads_to_another_try(bool throughPause)
    {
        Play("level 24");
        OpenQuestion(throughPause);
        Assert.NotEqual(GamePlayStateType.ActivePlayState, State);
        Tap("Play on");
        AssertPlaying();

        OpenQuestion(throughPause);
        Tap("Quit level");
        Host.Run(1.5);
        Assert.True(IsOpen("TryAgainPopup"));
        Tap("Try again");
        AssertPlaying();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_warned_of_losing_a_life_that_was_free(bool isFree)
    {
        if (isFree)
            Inventory.EarnLimitless(CurrencyType.Life, TimeSpan.FromHours(1));
        Play("level 24");
        OpenQuestion(throughPause: true);
        var question = ContextsContainer.Get<IPopUpService>().GetPopUp<QuitAreYouSurePopup>()!;
        Assert.Equal(isFree, question.Object.GetBelow<HeartBeatAnimationView>() is null);
    }

    [Fact]
    public void A_step_that_fails_after_a_loss_still_leads_on()
    {
        Play("level 24");
        ExpectFailure("no streak today");
        ContextsContainer.Get<TryAgainFlowService>().Add(new FailingStep());
        OpenQuestion(throughPause: true);
        Tap("Quit level");
        Host.Run(1.5);
        Tap("Try again");
        AssertPlaying();
    }

    /// <summary>The level runs on below them.</summary>
    [Theory]
    [InlineData("key Escape")]
    [InlineData("tapcell 0 0")]
    [InlineData("tap 882 88")] // the pause
    [InlineData("tap 996 88")] // the cog
    public void Open_settings_take_every_touch_and_fold(string press)
    {
        Game.Open(LevelTexts.Board("RBY"));
        Tap("icons/nav-settings/plain");
        Host.Run(1);
        Assert.True(Game.HasButton(WayOut));
        int left = Level.LevelTimer.RemainingTime;

        Play(press + "\nwait 1.5");
        AssertPlaying();
        Assert.False(Game.HasButton(WayOut));
        Assert.Equal(0, PlayedGame.Holder.GetStackItemsCount());
        Assert.True(Level.LevelTimer.RemainingTime < left);

        Play("tapcell 0 0");
        Assert.Equal(1, PlayedGame.Holder.GetStackItemsCount());
    }

    /// <summary>They come out from behind the cog.</summary>
    [Fact]
    public void A_double_click_on_the_cog_switches_nothing_off()
    {
        Play("level 24\ntap 994 84\ntap 994 84\nwait 1");
        Assert.True(ContextsContainer.Get<SoundService>().GetSoundEffectPreference());
    }

    /// <summary>The next level begins while the settings still fold up.</summary>
    [Fact]
    public void Whoever_quits_in_haste_finds_the_settings_closed()
    {
        Play("level 24");
        Tap("icons/nav-settings/plain");
        Tap(WayOut);
        Tap("Quit level");
        Tap("Try again");
        AssertPlaying();
        Assert.False(Game.HasButton(WayOut));
    }

    private void OpenQuestion(bool throughPause)
    {
        if (throughPause)
        {
            ContextsContainer.Get<GamePlayStateManager>().PauseMenuState();
            Host.Run(1);
            Tap("Quit level");
        }
        else
        {
            Tap("icons/nav-settings/plain");
            Tap(WayOut);
        }

        Host.Run(1);
        Assert.True(IsOpen("QuitAreYouSurePopup"));
    }

    private sealed class FailingStep : ITryAgainCommand
    {
        public void Initialize()
        {
        }

        public Task ExecuteAsync()
        {
            using var block = new InputBlock();
            throw new InvalidOperationException("no streak today");
        }

        public bool ShouldTerminateTheFlow() => false;

        public int GetPriority() => 0;
    }
}
