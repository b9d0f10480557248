using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Infrastructure;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]

namespace Game.Tests;

/// <summary>
/// A test with a game of its own: an empty world whose time moves when the test says so, and no memory of earlier tests. The game
/// reports the errors that it catches; the test fails on each that it did not announce with <see cref="ExpectFailure"/>. It also fails
/// when it leaves touches blocked, because that freezes the game for a player.
/// </summary>
public abstract class GameTest : IDisposable
{
    private readonly List<string> _expected = [];
    private readonly IReadOnlyList<InputBlock> _blocks;
    private readonly FailureLog _failures;
    private bool _areTouchesBlocked;

    protected GameTest(WorldOptions? options = null)
    {
        Clock = new ManualClock();
        Host = new HeadlessHost((options ?? new WorldOptions()) with { Clock = Clock }) { ToleratesErrors = true };
        _blocks = InputBlock.Open;
        _failures = FailureLog.Current; // after a second game in the same test, the current one may be that of a test beside it
        _failures.Output = TextWriter.Null; // the test names them itself, at its end
        SignalBus.Get<DisableInputSignal>().Subscribe(() => _areTouchesBlocked = true);
        SignalBus.Get<EnableInputSignal>().Subscribe(() => _areTouchesBlocked = false);
        SignalBus.Get<EnableInputSignalForOnlyPlayButton>().Subscribe(() => _areTouchesBlocked = false);
        SignalBus.Get<EnableInputSignalForOnlyType>().Subscribe(_ => _areTouchesBlocked = false);
        World.Scenes.Register("Test", _ => { });
        Scene = World.Scenes.Load("Test");
    }

    protected ManualClock Clock { get; }

    /// <summary>Runs frames. Await tasks with it: nothing else moves time.</summary>
    protected HeadlessHost Host { get; }

    protected World World => Host.World;

    /// <summary>Where a test puts its objects.</summary>
    protected Scene Scene { get; }

    /// <summary>For a test that ends in the middle of a flow.</summary>
    protected bool EndsWithTouchesBlocked { get; set; }

    protected void ExpectFailure(string partOfMessage) => _expected.Add(partOfMessage);

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        using var host = Host;
        Assert.True(
            (_areTouchesBlocked || _blocks.Any(block => block.Allowed is null)) == EndsWithTouchesBlocked,
            EndsWithTouchesBlocked ? "Touches were expected to be blocked at the end." : "The test ends with touches blocked.");
        host.Quit();
        foreach (string expected in _expected)
            Assert.Contains(_failures.Failures, failure => failure.Message.Contains(expected));
        Assert.DoesNotContain(_failures.Failures, failure => !_expected.Exists(failure.Message.Contains));
    }
}
