using Engine.Hosting;
using Engine.Scenes;
using Game.Tests.Play;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Screen;
using Modules.Contexts.Home.Settings;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class HomeFlowTests : GameRun
{
    protected override bool HasEvents => false;

    [Fact]
    public void Won_coins_arrive_at_home()
    {
        Start(24);
        int before = Coins;
        TapPlay();
        Assert.True(ContextsContainer.IsGamePlayContext);
        WinAndGoHome(coins: 50);

        Assert.True(ContextsContainer.IsHomeContext);
        Assert.Equal(before + 50, Coins);
    }

    [Fact]
    public void A_step_that_fails_after_a_level_does_not_lock_home()
    {
        ExpectFailure("no purse");
        Start(24);
        TapPlay();
        SignalBus.Get<VisibleCurrencyAmountIsChangedSignal>().Subscribe(Fail);
        WinAndGoHome(coins: 50);
        SignalBus.Get<VisibleCurrencyAmountIsChangedSignal>().Unsubscribe(Fail);

        TapPlay();
        Assert.True(ContextsContainer.IsGamePlayContext);

        static void Fail(CurrencyType type, int amount) => throw new InvalidOperationException("no purse");
    }

    [Fact]
    public void The_next_level_can_begin_while_the_coins_still_fly()
    {
        Start(24);
        Play("next\nwin");
        Game.TapButton("Home");
        Game.RunUntil(() => Game.HasButton("Level 25"), "home can be touched");
        Assert.Equal(500, Coins);
        Game.TapButton("Level 25");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the next level begins");
        Assert.Equal(520, Coins);
    }

    /// <summary>In hand as soon as the next level begins, and at home seen once more, all together.</summary>
    [Theory]
    [InlineData("win", 80)]
    [InlineData("lose", 60)]
    public void Coins_of_levels_in_a_row_fly_together(string end, int earned)
    {
        Start(24);
        Play("next\nwin");
        Game.TapButton("Next level");
        Play("win");
        Game.TapButton("Next level");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the third level begins");
        Assert.Equal(560, Coins);

        Play(end);
        Game.TapButton("Home");
        Game.RunUntil(() => Coins == 500 && ContextsContainer.IsHomeContext, "they are still to be seen");
        Assert.Equal(500 + earned, Saved(CurrencyType.Coin));
        Game.RunUntil(() => Coins == 500 + earned, "all have landed", 3);
        Host.Run(2);
        Assert.Equal((500 + earned, 500 + earned), (Coins, Saved(CurrencyType.Coin)));
    }

    [Fact]
    public void Whoever_plays_on_at_once_misses_nothing()
    {
        Start(24);
        int before = Coins;
        TapPlay();
        ContextsContainer.Get<RewardService>().QueueReward(
            CurrencyEarnReason.LevelWin, new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 50 });
        CommandExecutor.QueueCommand(new GamePlaySceneToHomeSceneCommand()); // as after a lost level: no step pays coins
        CommandExecutor.QueueCommand(new HomeSceneToGamePlaySceneCommand());
        Settle();
        Host.Run(1);

        Assert.True(ContextsContainer.IsGamePlayContext);
        Assert.Equal(before + 50, Coins);
    }

    [Fact]
    public void Without_a_life_play_offers_new_ones_and_stays_home()
    {
        Start(24);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 5);
        RefillPopUpOpenReason? reason = null;
        SignalBus.Get<OpenPopUpSignal>().UnsubscribeAll(); // only the question counts here
        SignalBus.Get<OpenPopUpSignal>().Subscribe(arguments => reason = (arguments as RefillPopupArguments)?.RefillPopUpOpenReason);
        TapPlay();

        Assert.Equal(RefillPopUpOpenReason.LobbyPlayButton, reason);
        Assert.True(ContextsContainer.IsHomeContext);
    }

    /// <summary>The play screen is loaded a second later.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(10)]
    [InlineData(59)]
    [InlineData(60)]
    [InlineData(61)]
    public void Play_can_be_pressed_from_the_first_frame_of_home_on(int frames)
    {
        Start(24, PressPlay);
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins", seconds: 2);
        Assert.Equal(4, Lives); // one stands for the level

        void PressPlay()
        {
            Game.RunUntil(() => Game.HasButton("Level 24"), "home is seen");
            for (int i = 0; i < frames; i++)
                Host.Step();
            Game.TapButton("Level 24");
        }
    }

    [Fact]
    public void Nobody_at_home_notices_that_play_is_loaded()
    {
        Start(24);
        Assert.Null(ContextsContainer.GamePlayContext);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(SettingsPopUp) });
        using var touches = new InputBlock();
        var (scene, camera, isActive) = (World.Scenes.ActiveScene, World.Camera, ContextsContainer.Get<InputService>().IsActive);

        AwaitPlayScreen();
        Host.Run(0.5);

        Assert.True(ContextsContainer.Get<IPopUpService>().IsPopUpOpen(nameof(SettingsPopUp)));
        Assert.Equal((scene, camera, isActive), (World.Scenes.ActiveScene, World.Camera, ContextsContainer.Get<InputService>().IsActive));
        Assert.True(ContextsContainer.IsHomeContext);
    }

    [Fact]
    public void No_pop_up_halts_on_its_way_because_play_is_loaded()
    {
        Start(24);
        Host.Run(0.75);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(SettingsPopUp) });
        Host.Run(0.2);
        Assert.True(World.Tweens.IsMoving);
        Assert.Null(ContextsContainer.GamePlayContext);
        Game.RunUntil(() => ContextsContainer.GamePlayContext is not null, "play is loaded", seconds: 2);
    }

    [Fact]
    public void A_play_screen_that_fails_to_load_leaves_the_player_at_home_with_a_button_that_works()
    {
        ExpectFailure("no board today");
        Start(24, () => World.Scenes.Register(SceneNames.GamePlay, _ => throw new InvalidOperationException("no board today")));
        TapPlay();

        Assert.True(ContextsContainer.IsHomeContext);
        Assert.Equal(ContextsContainer.Get<CameraService>().HomeContextCamera, World.Camera);
    }

    [Fact]
    public void Whoever_plays_during_the_welcoming_is_greeted_no_further()
    {
        Start(24, features: game =>
        {
            game.Welcoming.Add(1, () =>
                new Greeting(() => ((HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>()).HomeController.PlayButtonContainer.EnterLevel()));
            game.Welcoming.Add(2, () => new Greeting(() => { }));
        });
        Assert.True(ContextsContainer.IsGamePlayContext);
        Host.Run(2);
        Assert.False(ContextsContainer.Get<IPopUpService>().IsPopUpOpen(nameof(SettingsPopUp)));
    }

    /// <summary>Has nothing to say at first, so that play can be pressed, and changes its mind.</summary>
    private sealed class Greeting(Action meanwhile) : HomeStep
    {
        public override bool IsSkippable() => true;

        public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
        {
            meanwhile();
            await World.Current.Time.Delay(0.5);
            await Show(new PopUpArguments { Name = nameof(SettingsPopUp) });
        }
    }

    [Fact]
    public void Home_waits_for_a_picture_of_a_feature_but_not_for_one_that_never_comes()
    {
        ExpectFailure("no poster");
        ExpectFailure("waited for");
        bool isThere = false;
        Start(24, features: game =>
        {
            game.Templates.Add("Posters/Sea", () => new GameObject("Sea"));
            game.HomeWaitsFor.Add(() => throw new InvalidOperationException("no poster"));
            game.HomeWaitsFor.Add(() => ContextsContainer.Get<AssetManager>().AwaitLoad("posters/sea"));
            game.HomeWaitsFor.Add(() => World.Time.Until(() => false));
            game.AtHome.Add(_ => isThere = ContextsContainer.Get<AssetManager>().Instantiate("posters/sea") is not null);
        });
        Assert.True(isThere);
        Assert.True(Game.HasButton("Level 24"));
    }

    private void TapPlay()
    {
        Game.TapButton("Level 24");
        Settle();
    }

    private void WinAndGoHome(int coins)
    {
        ContextsContainer.Get<RewardService>().QueueReward(
            CurrencyEarnReason.LevelWin, new RewardModel { CurrencyType = CurrencyType.Coin, Amount = coins });
        GoHomeAsWinner();
        Host.Run(1);
    }
}
