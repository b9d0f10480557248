using Engine.Hosting;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class StepSequenceTests : GameTest
{
    private string _seen = "";

    [Theory]
    [InlineData("ends ends", "(0)(1)")]
    [InlineData("fails ends", "(0)(1)")]
    [InlineData("last ends", "(0)-1")]
    [InlineData("waits ends", "(0)")] // the player leaves home
    public void Each_step_that_begins_is_cleaned_up_once(string steps, string seen)
    {
        if (steps.Contains("fails"))
            ExpectFailure("no picture");
        var sequence = new StepSequence(steps.Split(' ')
            .Select<string, Func<IReturnToHomeSequenceCommand>>((how, name) => () => new Step(this, how, name)));
        var run = sequence.Run();
        Host.Run(1);
        if (!run.IsCompleted)
            sequence.CutShort();
        Host.Await(run);
        Assert.Equal(seen, _seen);
    }

    [Fact]
    public void A_step_may_show_two_pop_ups_at_a_time()
    {
        var run = new StepSequence([() => new Leaderboard()]).Run();
        Host.Run(1.5);
        Assert.Empty(InputBlock.Open); // the upper one has closed, the lower one has not
        Host.Await(run);
        Assert.Empty(InputBlock.Open);
    }

    /// <summary>With an explanation over it.</summary>
    private sealed class Leaderboard : HomeStep
    {
        public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
        {
            var board = Show(World.Current.Time.Delay(2));
            await Show(World.Current.Time.Delay(1));
            await board;
        }
    }

    private sealed class Step(StepSequenceTests test, string how, int name) : HomeStep
    {
        public override bool ShouldTerminateTheFlow() => how == "last";

        public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
        {
            test._seen += $"({name}";
            return how switch
            {
                "fails" => throw new InvalidOperationException("no picture"),
                "waits" => test.World.Time.Until(() => CancellationToken.IsCancellationRequested),
                _ => Task.CompletedTask,
            };
        }

        public override void OnMissed() => test._seen += $"-{name}";

        protected override void CleanUp() => test._seen += ")";
    }
}
