namespace Engine.Time;

/// <summary>Game time: it moves in fixed steps, and waits end between frames on the main thread.</summary>
public sealed class FrameTime
{
    public const float Step = 1f / 60;

    private readonly PriorityQueue<TaskCompletionSource, (double Due, long Order)> _waits = new();
    private List<TaskCompletionSource> _nextFrame = [];
    private List<TaskCompletionSource> _thisFrame = [];
    private long _order;

    /// <summary>Length of the current frame, in seconds.</summary>
    public float Delta { get; private set; }

    /// <summary>Seconds of game time since the start.</summary>
    public double Now { get; private set; }

    public long FrameCount { get; private set; }

    /// <summary>Whether nothing is seen for which 15 steps a second of what only looks alive would be too few.</summary>
    public bool IsCalm { get; set; }

    /// <summary>What only looks alive moves in some frames, all together: the pictures between need no drawing.</summary>
    private int FramesOfLife => IsCalm ? 4 : 2;

    /// <summary>How far motion without end goes on in this frame: 0 or the time of several.</summary>
    internal float DeltaOfLife => FrameCount % FramesOfLife == 0 ? FramesOfLife * Delta : 0;

    public Task NextFrame()
    {
        var source = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        _nextFrame.Add(source);
        return source.Task;
    }

    public Task Delay(double seconds)
    {
        var source = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        _waits.Enqueue(source, (Now + Math.Max(0, seconds), _order++));
        return source.Task;
    }

    public Task Delay(TimeSpan time) => Delay(time.TotalSeconds);

    public async Task Until(Func<bool> condition)
    {
        while (!condition())
            await NextFrame();
    }

    /// <summary>
    /// Waits for something else, such as an answer, but not longer than these seconds. False: it was still missing then. It goes on and
    /// nobody hears of it, so whoever gives up also ends it.
    /// </summary>
    public async Task<bool> Within(Task task, double seconds)
    {
        for (double end = Now + seconds; !task.IsCompleted && Now < end;)
            await NextFrame();
        return task.IsCompleted;
    }

    internal void Advance(float seconds)
    {
        Delta = seconds;
        Now += seconds;
        FrameCount++;
        (_thisFrame, _nextFrame) = (_nextFrame, _thisFrame);
        foreach (var source in _thisFrame)
            source.SetResult();
        _thisFrame.Clear();
        while (_waits.TryPeek(out var wait, out var due) && due.Due <= Now)
        {
            _waits.Dequeue();
            wait.SetResult();
        }
    }
}
