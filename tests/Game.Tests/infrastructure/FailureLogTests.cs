using Engine.Hosting;
using Modules;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

/// <summary>On its own: the base of the other tests asks for the log before the game does.</summary>
public sealed class FailureLogTests
{
    [Fact]
    public void From_the_start_it_has_what_the_engine_catches()
    {
        using var host = new HeadlessHost { ToleratesErrors = true };
        host.Begin(GameStart.Begin);
        host.World.Report(new InvalidOperationException("the first trouble"));
        Assert.Contains(FailureLog.Current.Failures, failure => failure.Message == "the first trouble");
    }
}
