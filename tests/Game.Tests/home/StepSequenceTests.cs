using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class StepSequenceTests : GameTest
{
    private string _seen = "";

    [Theory]
    [InlineData("ends ends", "(0)(1)")]
    [InlineData("fails ends", "(0)(1)")]
    [InlineData("last ends", "(0)")]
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

        protected override void CleanUp() => test._seen += ")";
    }
}
