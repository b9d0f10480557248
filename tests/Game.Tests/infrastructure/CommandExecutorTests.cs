using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class CommandExecutorTests : GameTest
{
    private readonly List<string> _log = [];

    private sealed class Step(string name, List<string> log, Func<Task> run) : ICommand
    {
        public async Task ExecuteAsync()
        {
            log.Add($"{name} begins");
            await run();
            log.Add($"{name} ends");
        }

        public void Dispose() => log.Add($"{name} disposed");
    }

    private Step Make(string name, Func<Task>? run = null) => new(name, _log, run ?? (() => Task.CompletedTask));

    [Fact]
    public void Commands_run_one_at_a_time_to_their_end()
    {
        var waiting = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        CommandExecutor.QueueCommand(Make("A", () => waiting.Task));
        CommandExecutor.QueueCommand(Make("B", () =>
        {
            CommandExecutor.QueueCommand(Make("C"));
            return Task.CompletedTask;
        }));
        Assert.Equal(["A begins"], _log);

        waiting.SetResult();
        Host.RunUntil(() => !CommandExecutor.IsExecuting);

        Assert.Equal(
            ["A begins", "A ends", "A disposed", "B begins", "B ends", "B disposed", "C begins", "C ends", "C disposed"], _log);
    }

    [Fact]
    public void A_command_that_fails_is_reported_and_the_next_one_runs()
    {
        ExpectFailure($"Error executing command: type : Command Type : {typeof(Step).FullName} no road ");
        CommandExecutor.QueueCommand(Make("A", () => throw new InvalidOperationException("no road")));
        CommandExecutor.QueueCommand(Make("B"));

        Assert.Equal(["A begins", "A disposed", "B begins", "B ends", "B disposed"], _log);
    }
}
