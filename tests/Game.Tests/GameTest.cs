using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

// Signals, contexts and commands are one per process, so two games must not run side by side.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Game.Tests;

/// <summary>
/// A test with a game of its own: an empty world, no memory of earlier tests, a clock that stands still. The game reports the
/// errors that it catches; the test fails on each that it did not announce with <see cref="ExpectFailure"/>.
/// </summary>
public abstract class GameTest : IDisposable
{
    private readonly List<string> _expected = [];

    protected GameTest()
    {
        GameStatics.Reset();
        World.Begin().Clock = Clock;
        _ = FailureLog.Current;
    }

    protected ManualClock Clock { get; } = new();

    protected void ExpectFailure(string partOfMessage) => _expected.Add(partOfMessage);

    public virtual void Dispose()
    {
        var failures = FailureLog.Current.Failures;
        foreach (string expected in _expected)
            Assert.Contains(failures, failure => failure.Message.Contains(expected));
        Assert.DoesNotContain(failures, failure => !_expected.Exists(failure.Message.Contains));
        GC.SuppressFinalize(this);
    }
}
