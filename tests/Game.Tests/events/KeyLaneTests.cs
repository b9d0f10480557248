using Engine.Rendering;
using Game.Tests.Play;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.KeyBlaze;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using Modules.Staging;

namespace Game.Tests.Events;

/// <summary>The lane as a player sees it at home.</summary>
public sealed class KeyLaneTests : GameRun
{
    protected override string OnlyEvent => "events/keys";

    private static KeyBlazeService Lane => ContextsContainer.Get<KeyBlazeService>();

    private static KeyBlazeDataService Data => ContextsContainer.Get<KeyBlazeDataService>();

    private static List<KeyBlazeRewardStepModel> Doors => ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.KeyBlazeConfigModel.RewardSteps;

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

    /// <summary>An invitation before it lets nothing follow. The gifts are in hand then, and are shown the next time.</summary>
    [Fact]
    public void A_win_that_home_did_not_get_to_show_stands_in_the_bar()
    {
        Start(40, null, game => game.AfterWin.Add(Places.AfterWin.RockHop, () => new Invitation()));
        BeginEvent();
        int before = Coins;
        Play("debug Key Lane before two doors\nnext\nwin");
        GoHome();
        Game.RunUntil(() => Game.HasButton("Level 41"), "home can be touched");
        Host.Run(3);
        Assert.True(Game.HasButton("3/10"), "the bar shows the door that is next");
        Assert.Equal(before + 210, Coins); // those of the level and of a door
        Assert.True(Lane.HasGifts);
    }

    [Fact]
    public void A_chest_behind_the_last_door_goes_to_the_reward_screen()
    {
        Begin();
        Doors[^1].RewardModel = Doors[7].RewardModel;
        Play("debug Key Lane before the grand prize\nnext\nwin");
        GoHome();
        Game.RunUntil(() => Game.HasButton("Collect"), "the chest is open");
    }

    /// <summary>Its configuration has come to this game, too. The inventory keeps what this one can't show, and an update finds it.</summary>
    [Fact]
    public void A_gift_that_only_a_newer_game_knows_is_won_like_any_other()
    {
        const CurrencyType Unknown = (CurrencyType)99;
        Begin();
        foreach (var door in Doors.SkipLast(1))
            door.RewardModel = new RewardModel { CurrencyType = Unknown, Amount = 2 };
        Play("open keys\nwait 2");
        Assert.InRange(ContextsContainer.Get<IPopUpService>().GetPopUp<KeyBlazePopUp>()!.Object.GetAllBelow<Label>().Count(label => label.Text == "x2"), 5, 16);
        Play("accept\ndebug Key Lane before two doors\nnext\nwin");
        GoHome();
        Game.RunUntil(() => Game.HasButton("Collect"), "both gifts are shown");
        Play("accept");
        Assert.Equal(4, Inventory.GetVisibleCurrencyAmountByType(Unknown));
    }

    /// <summary>The key is multiplied by what this win used, then the bar moves, and then the streak, unless that has nothing to tell.</summary>
    [Theory]
    [InlineData(0, 0, LevelDifficultyType.Regular, "+1 bar streak")]
    [InlineData(0, 1, LevelDifficultyType.Regular, "+1 +2 bar streak")]
    [InlineData(0, 0, LevelDifficultyType.Hard, "+1 +3 bar streak")]
    [InlineData(0, 2, LevelDifficultyType.SuperHard, "+1 +5 +15 bar streak")]
    [InlineData(0, 4, LevelDifficultyType.Regular, "+1 +5 bar")]
    [InlineData(20, 2, LevelDifficultyType.SuperHard, "+1 +5 +15 bar")] // the last door
    public void A_win_tells_how_its_keys_came_about(int keys, int streak, LevelDifficultyType difficulty, string expected)
    {
        Begin();
        Data.SetRewardScore(Doors.SkipLast(1).Sum(door => door.NeededKeyCount) + keys);
        Data.SetStreakMultiplierIndex(streak);
        Lane.OnLevelWon(difficulty);
        List<string> told = [];
        SignalBus.Get<PlayOneShotSoundEffect>().Subscribe(sound =>
        {
            if (sound is SoundType.ProgressBarFill or SoundType.KeyBlazeMultipliersAppear)
                told.Add(sound == SoundType.ProgressBarFill ? "bar" : "streak");
        });
        SignalBus.Get<ContextChangedSignal>().Announce();
        var key = ContextsContainer.Get<KeyBlazeController>().Object.GetBelow<KeyBlazeKeyAnimationView>()!.Object;
        var steps = new StepSequence([() => new TryPlayKeyBlazeProgressBarAnimationOnLobbyReturnCommand()]).Run();
        Game.RunUntil(
            () =>
            {
                if (key.GetAllBelow<Label>().FirstOrDefault(label => label.Text.StartsWith('+'))?.Text is { } count && !told.Contains(count))
                    told.Add(count);
                if (Game.HasButton("Tap to claim"))
                    Game.TapButton("Tap to claim");
                return steps.IsCompleted;
            },
            "the win was played");
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Fact]
    public void Who_gives_up_hears_how_many_keys_the_level_would_bring()
    {
        Begin();
        Play("next"); // level 40 is super hard
        Data.SetStreakMultiplierIndex(2);
        Assert.Equal((true, 15), (Lane.ShouldShowAreYouSure(), Lane.GetLoseKeyCountOnAreYouSure()));
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(1.5)]
    [InlineData(3.8)]
    public void Whoever_closes_the_introduction_can_go_on(double after)
    {
        Begin();
        SignalBus.Get<OpenPopUpSignal>().Invoke(ContextsContainer.Get<KeyBlazeController>().PopUpArguments(isIntroduced: false, isFirstShown: false));
        Game.Run(after);
        while (ContextsContainer.Get<IPopUpService>().IsAnyPopUpOpen)
        {
            SignalBus.Get<ClosePopUpSignal>().Invoke();
            Game.Run(0.5);
        }

        Assert.Empty(InputBlock.Open);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_shown_the_grand_prize_is_led_back_to_the_next_door(bool isIntroduced)
    {
        Begin();
        SignalBus.Get<OpenPopUpSignal>().Invoke(ContextsContainer.Get<KeyBlazeController>().PopUpArguments(isIntroduced, isFirstShown: false));
        var popUp = ContextsContainer.Get<IPopUpService>().GetPopUp<KeyBlazePopUp>()!;
        Game.RunUntil(() => Shows("Grand prize"), "the grand prize is in sight");
        Assert.False(Shows("0/3"));
        if (!isIntroduced)
            Game.TapButton("Got it");
        Game.RunUntil(() => Shows("0/3"), "the next door is in sight");

        bool Shows(string text) => popUp.Object.GetAllBelow<Label>().Any(label => label.Text == text);
    }

    /// <summary>A lane after the first shows itself, too, but holds nobody.</summary>
    [Fact]
    public void Whoever_looks_around_himself_is_led_no_further()
    {
        Begin();
        SignalBus.Get<OpenPopUpSignal>().Invoke(ContextsContainer.Get<KeyBlazeController>().PopUpArguments(isIntroduced: true, isFirstShown: false));
        Play("wait 1.5\ndrag 540 900 540 1200 0.3\nwait 2");
        var doors = ContextsContainer.Get<IPopUpService>().GetPopUp<KeyBlazePopUp>()!.Object.GetBelow<ScrollBar>()!;
        float place = doors.TotalDisplacement.Y;
        Game.Run(3);
        Assert.Equal(place, doors.TotalDisplacement.Y);
    }

    [Fact]
    public void A_lane_without_doors_stays_away()
    {
        Start(40);
        Doors.Clear();
        AwaitEvent();
        Assert.Null(ContextsContainer.Get<KeyBlazeController>().Door);
        Assert.False(Data.GetIsIntroduced());
    }

    [Theory]
    [InlineData(30, true)] // the locked button
    [InlineData(40, false)]
    public void The_buttons_at_home_make_room_while_it_is_there(int level, bool isThereBefore)
    {
        Start(level);
        var buttons = ((HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>()).LobbyButtons.Transform;
        Assert.Equal(isThereBefore, buttons.LocalPosition.Y < 0);
        Player.SetLevel(40);
        BeginEvent();
        Assert.True(buttons.LocalPosition.Y < 0);
        Play("later 3d\nwait 1");
        Assert.Equal(0, buttons.LocalPosition.Y);
    }

    /// <summary>Whatever the key, the bar and the streak are doing; the next visit begins with the true numbers.</summary>
    [Fact]
    public void The_next_level_begins_at_once_at_any_moment()
    {
        const int Level = 82; // with nothing new, also on the Journey
        const string Next = "Level 83";
        Begin(Level);
        Doors.Clear();
        Doors.Add(new() { NeededKeyCount = 1000, RewardModel = new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 1 } });
        Play("next");
        for (double moment = 0; moment < 9; moment += 0.3)
        {
            var (keys, multiplier) = (Data.GetRewardScore(), Lane.GetMultiplierAmountForCurrentStep());
            Player.SetLevel(Level);
            Play("win");
            GoHome();
            SignalBus.Get<KeyBlazeStateChangedSignal>().Announce(); // whoever tells news in between doesn't end the show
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
        Assert.DoesNotContain(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<ParticleEmitter>()), emitter =>
            emitter.Object.Name == "Scatter");
    }

    private static void AssertShown(int keys, int multiplier) =>
        Assert.True(ScreenSight.Find($"{keys}/1000") is not null && ScreenSight.Find($"x{multiplier}") is not null, $"{keys} keys, x{multiplier}");

    private void Begin(int level = 40)
    {
        Start(level);
        BeginEvent();
    }

    private void BeginEvent()
    {
        AwaitEvent();
        Assert.Equal(KeyBlazeStateType.InProgress, ContextsContainer.Get<KeyBlazeStateService>().GetState());
    }

    private void AwaitEvent()
    {
        Clock.Advance(EventCalendar.KeyLane.Next(Clock.UtcNow).Start.AddHours(1) - Clock.UtcNow);
        Lane.IntervalUpdate();
        Play("next\nlose\nhome\naccept"); // the level's end asks, and the event shows itself
    }

    private void GoHome()
    {
        Game.TapButton("Home");
        Game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
    }

    private sealed class Invitation : HomeStep
    {
        public override bool ShouldTerminateTheFlow() => true;

        public override Task ExecuteAsync(bool areRemainingCommandsSkippable) => Task.CompletedTask;
    }
}
