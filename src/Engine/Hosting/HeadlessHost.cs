using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using Engine.Time;

namespace Engine.Hosting;

/// <summary>
/// The same frames without a window, as fast as the processor can run them. Calendar time moves with game time, chance is seeded, data
/// is fresh, and an error that the game would only log ends the run, unless the caller wants to look at it.
/// </summary>
public sealed class HeadlessHost : GameHost
{
    /// <summary>More than a busy machine needs. Only a mistake takes longer.</summary>
    private static readonly TimeSpan LongestHelp = TimeSpan.FromMinutes(1);

    private readonly ConcurrentQueue<Exception> _errors = new();
    private readonly ManualClock? _clock;
    private readonly string? _ownFolder;

    public HeadlessHost(WorldOptions? options = null)
        : base(Repeatable(options))
    {
        _clock = World.Clock as ManualClock;
        _ownFolder = options?.DataFolder is null ? World.DataFolder : null;
        World.ErrorReported += _errors.Enqueue;
    }

    /// <summary>Set, errors are only collected.</summary>
    public bool ToleratesErrors { get; set; }

    /// <summary>
    /// Set, no step begins before other cores have done what they were asked for: game time would else run away from them, the further the
    /// busier the machine is.
    /// </summary>
    public bool AwaitsHelpers { get; set; }

    public IReadOnlyCollection<Exception> Errors => _errors;

    public void Run(double seconds)
    {
        for (int frames = (int)Math.Ceiling(seconds / FrameTime.Step - 0.001); frames > 0; frames--)
            Step();
        Draw();
    }

    /// <summary>Frames until the condition holds; a run that takes longer in game time has failed.</summary>
    public void RunUntil(Func<bool> condition, double seconds = 30)
    {
        for (double end = World.Time.Now + seconds; !condition(); Step())
            if (World.Time.Now > end || HasQuit)
                throw new TimeoutException($"Still waiting after {seconds} s of game time.");
        Draw();
    }

    /// <summary>Frames until the task has ended; throws what it threw.</summary>
    public void Await(Task task, double seconds = 30)
    {
        RunUntil(() => task.IsCompleted, seconds);
        task.GetAwaiter().GetResult();
    }

    public T Await<T>(Task<T> task, double seconds = 30)
    {
        Await((Task)task, seconds);
        return task.GetAwaiter().GetResult();
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        AwaitHelpers(); // they may be writing a file, and the folder goes
        if (_ownFolder is not null && Directory.Exists(_ownFolder))
            Directory.Delete(_ownFolder, recursive: true);
    }

    public override void Step()
    {
        if (AwaitsHelpers)
            AwaitHelpers();
        _clock?.Advance(TimeSpan.FromSeconds(FrameTime.Step));
        base.Step();
        if (!ToleratesErrors && _errors.TryDequeue(out var error))
            ExceptionDispatchInfo.Throw(error);
    }

    private void AwaitHelpers() => SpinWait.SpinUntil(() => !World.Backstage.IsAtWork, LongestHelp);

    private static WorldOptions Repeatable(WorldOptions? options)
    {
        options ??= new WorldOptions();
        return options with
        {
            Clock = options.Clock ?? new ManualClock(),
            Seed = options.Seed ?? 1,
            DataFolder = options.DataFolder ?? Path.Combine(Path.GetTempPath(), $"world-{Guid.NewGuid():N}"),
        };
    }
}
