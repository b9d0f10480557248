using Modules.Contexts.Application.Features;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.WinStreak;
using Modules.Infrastructure;
using Modules.Staging;

namespace Game.Tests.Gameplay.UI;

/// <summary>Which warnings a player sees before a level is left. Letters are warnings, in their order.</summary>
public sealed class WarningTests : PlayFlowTest
{
    private string _seen = "";

    [Theory]
    [InlineData("no no no no", "abc", GamePlayStateType.TryAgainState)] // three at most
    [InlineData("no yes", "ab", GamePlayStateType.ActivePlayState)]
    public void Giving_up(string answers, string seen, GamePlayStateType end)
    {
        GetStuck();
        Host.Await(new LevelFailedIterateAreYouSureContainersCommand { AreYouSureContainers = Warnings(answers) }.ExecuteAsync());
        Assert.Equal((seen, end), (_seen, State));
    }

    [Theory]
    [InlineData("yes yes yes yes", "abc", GamePlayStateType.TryAgainState)]
    [InlineData("yes no", "ab", GamePlayStateType.ActivePlayState)]
    public void Quitting(string answers, string seen, GamePlayStateType end)
    {
        Play("level 24");
        ContextsContainer.Get<GamePlayStateManager>().GamePauseState();
        Host.Await(new LevelQuitIterateAreYouSureContainersCommand { AreYouSureContainers = Warnings(answers) }.ExecuteAsync());
        Assert.Equal((seen, end), (_seen, State));
    }

    [Fact]
    public void A_warning_that_fails_is_left_out()
    {
        ExpectFailure("no event today");
        Play("level 24");
        ContextsContainer.Get<GamePlayStateManager>().GamePauseState();
        var warnings = Warnings("yes yes yes");
        warnings.Insert(0, new Warning(() => throw new InvalidOperationException("no event today"), () => true));
        Host.Await(new LevelQuitIterateAreYouSureContainersCommand { AreYouSureContainers = warnings }.ExecuteAsync());
        Assert.Equal(("abc", GamePlayStateType.TryAgainState), (_seen, State));
    }

    [Fact]
    public void A_warning_that_breaks_while_it_is_shown_keeps_nobody_in_the_level()
    {
        ExpectFailure("no button today");
        Play("level 24");
        ContextsContainer.Get<GamePlayStateManager>().GamePauseState();
        var broken = new Warning(() => true, () => throw new InvalidOperationException("no button today"));
        Host.Await(new LevelQuitIterateAreYouSureContainersCommand { AreYouSureContainers = [broken] }.ExecuteAsync());
        Assert.Equal(GamePlayStateType.TryAgainState, State);
    }

    [Fact]
    public void Each_question_begins_with_what_is_at_stake()
    {
        ContextsContainer.Get<GameFeatures>().GiveUpWarnings.Add(0, () => new KiteWarning());
        World.Settings.SetText("WinStreakModel", """{"currentWinStreak":3}""");
        ContextsContainer.Get<IWinStreakService>().Initialize();
        GetStuck();
        foreach (string title in (string[])["Life lost?", "Kite lost?", "Streak lost?"])
        {
            Tap("Give up");
            Host.Run(1.5);
            Assert.Equal(title, ContextsContainer.Get<IPopUpService>().GetPopUp<StuckAreYouSurePopup>()!.Object.GetBelow<TitlePlate>()!.Text);
        }
    }

    /// <summary>The next one has the same buttons, and nobody has read it yet.</summary>
    [Fact]
    public void A_double_click_answers_one_question()
    {
        ContextsContainer.Get<GameFeatures>().GiveUpWarnings.Add(0, () => new KiteWarning());
        GetStuck();
        Tap("Give up");
        Host.Run(1.5);
        var button = ScreenSight.Find("Give up")!.Object;
        Game.TryPress(button);
        Game.Run(0.1);
        Game.TryPress(button);
        Host.Run(1.5);
        Assert.Equal("Kite lost?", ContextsContainer.Get<IPopUpService>().GetPopUp<StuckAreYouSurePopup>()!.Object.GetBelow<TitlePlate>()!.Text);
    }

    /// <summary>Four that want to show, one that doesn't, and one that says again what the first one said.</summary>
    private List<AreYouSureContainer> Warnings(string answers)
    {
        var left = new Queue<string>(answers.Split(' '));
        bool Answer(char name)
        {
            _seen += name;
            return left.Dequeue() == "yes";
        }

        return
        [
            new Warning(() => true, () => Answer('a'), "A lost?"), new Warning(() => false, () => Answer('x')),
            new Warning(() => true, () => Answer('y'), "A lost?"), new Warning(() => true, () => Answer('b'), "B lost?"),
            new Warning(() => true, () => Answer('c'), "C lost?"), new Warning(() => true, () => Answer('d'), "D lost?"),
        ];
    }

    private sealed class KiteWarning : AreYouSureContainer
    {
        public override string Title => "Kite lost?";

        public override Flow Build(Mood mood) => Kit.Column(Kit.Text("The wind will take your kite."));

        public override bool ShouldShow() => true;
    }

    private sealed class Warning(Func<bool> shouldShow, Func<bool> answer, string title = "") : AreYouSureContainer
    {
        public override string Title => title;

        public override Flow Build(Mood mood) => Kit.Column();

        public override bool ShouldShow() => shouldShow();

        public override Task<bool> Show() => Task.FromResult(answer());

        public override void Hide()
        {
        }
    }
}
