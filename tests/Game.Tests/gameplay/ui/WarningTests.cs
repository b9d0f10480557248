using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.UI;

/// <summary>Which warnings a player sees before a level is left. Letters are warnings, in the order of their priorities.</summary>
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
        warnings.Add(new Warning(0, () => throw new InvalidOperationException("no event today"), _ => true));
        Host.Await(new LevelQuitIterateAreYouSureContainersCommand { AreYouSureContainers = warnings }.ExecuteAsync());
        Assert.Equal(("abc", GamePlayStateType.TryAgainState), (_seen, State));
    }

    [Fact]
    public void A_warning_that_breaks_while_it_is_shown_keeps_nobody_in_the_level()
    {
        ExpectFailure("no button today");
        Play("level 24");
        ContextsContainer.Get<GamePlayStateManager>().GamePauseState();
        var broken = new Warning(0, () => true, _ => throw new InvalidOperationException("no button today"));
        Host.Await(new LevelQuitIterateAreYouSureContainersCommand { AreYouSureContainers = [broken] }.ExecuteAsync());
        Assert.Equal(GamePlayStateType.TryAgainState, State);
    }

    /// <summary>Four that want to show and one that doesn't, made in the wrong order.</summary>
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
            new Warning(4, () => true, _ => Answer('d')), new Warning(1, () => true, _ => Answer('a')), new Warning(2, () => false, _ => Answer('x')),
            new Warning(3, () => true, _ => Answer('c')), new Warning(2, () => true, _ => Answer('b')),
        ];
    }

    private sealed class Warning(int priority, Func<bool> shouldShow, Func<int, bool> answer) : AreYouSureContainer
    {
        protected override int Priority => priority;

        public override Flow Build(Mood mood) => Kit.Column();

        public override bool ShouldShow() => shouldShow();

        public override Task<bool> Show() => Task.FromResult(answer(priority));

        public override void Hide()
        {
        }
    }
}
