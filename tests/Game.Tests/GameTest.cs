using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Backend;

// Signals, contexts and commands are one per process, so two games must not run side by side.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Game.Tests;

/// <summary>
/// A test with a game of its own: an empty world whose time moves when the test says so, and no memory of earlier tests. The game
/// reports the errors that it catches; the test fails on each that it did not announce with <see cref="ExpectFailure"/>.
/// </summary>
public abstract class GameTest : IDisposable
{
    private readonly List<string> _expected = [];

    protected GameTest(WorldOptions? options = null)
    {
        Clock = new ManualClock();
        Host = new HeadlessHost((options ?? new WorldOptions()) with { Clock = Clock }) { ToleratesErrors = true };
        _ = FailureLog.Current; // listens from here on
        World.Scenes.Register("Test", _ => { });
        Scene = World.Scenes.Load("Test");
    }

    protected ManualClock Clock { get; }

    /// <summary>Runs frames. Await tasks with it: nothing else moves time.</summary>
    protected HeadlessHost Host { get; }

    protected World World => Host.World;

    /// <summary>Where a test puts its objects.</summary>
    protected Scene Scene { get; }

    protected void ExpectFailure(string partOfMessage) => _expected.Add(partOfMessage);

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        using var host = Host;
        host.Quit();
        var failures = FailureLog.Current.Failures;
        foreach (string expected in _expected)
            Assert.Contains(failures, failure => failure.Message.Contains(expected));
        Assert.DoesNotContain(failures, failure => !_expected.Exists(failure.Message.Contains));
    }
}
