using Engine.Hosting;

namespace Engine.Staging;

/// <summary>Runs a script in a window: one step a picture, and quickly over the time in which nobody looks.</summary>
public sealed class StageWindow(string folder) : IFrameDriver, IStageCamera
{
    private const int MostSkipped = 120; // the window must keep answering

    // A new window may still have another size; what is drawn meanwhile is cut off.
    private int _picturesBefore = 3;

    private TaskCompletionSource<Snapshot>? _wanted;
    private StagePlayer? _player;
    private Task? _run;

    /// <summary>Set by whoever opens the window.</summary>
    public Action<int, int>? WindowResizer { get; set; }

    /// <summary>Is told of every picture, also in the time that is skipped otherwise.</summary>
    public Action? Watcher { get; set; }

    /// <summary>Asked when a script has ended well: begins the next one, or answers that there is none.</summary>
    public Func<bool> BeginNext { get; set; } = () => false;

    /// <summary>What ended the run, if it failed.</summary>
    public Exception? Error => _run?.Exception?.InnerException;

    public void Begin(StagePlayer player, string script)
    {
        _player = player;
        _run = player.Play(script);
    }

    public bool Advance(GameHost host)
    {
        if (_picturesBefore-- > 0)
        {
            host.Draw();
            return true;
        }

        int left = MostSkipped;
        do
            host.Step();
        while (Watcher is null && _player is { IsSkipping: true } && _wanted is null && !host.HasQuit && --left > 0);
        host.Draw();
        return !host.HasQuit && _run is { } run && (!run.IsCompleted || (run.IsCompletedSuccessfully && BeginNext()));
    }

    public void Drawn(IScreenReader screen)
    {
        Watcher?.Invoke();
        var wanted = _wanted;
        _wanted = null;
        wanted?.SetResult(screen.Read());
    }

    public Task<Snapshot> Take()
    {
        _wanted ??= new TaskCompletionSource<Snapshot>(TaskCreationOptions.RunContinuationsAsynchronously);
        return _wanted.Task;
    }

    public void Resize(int width, int height) => WindowResizer?.Invoke(width, height);

    public void Keep(string name, Snapshot picture)
    {
        Directory.CreateDirectory(folder);
        using var file = File.Create(Path.Combine(folder, $"{name}.png"));
        Png.Write(file, picture);
    }
}
