using Desktop;
using Engine.Hosting;
using Engine.Staging;
using Engine.Time;
using Modules;
using Modules.LevelEditor;
using Modules.Staging;
using Stage.Scenes;

namespace Stage;

/// <summary>
/// One script, in one game after another: the word "again" closes the game and starts it with the same data. Whatever the game reports is
/// shown as it comes, and makes the run a failed one.
/// </summary>
internal sealed class StageRun(StageOptions options) : IDisposable
{
    private const double LongestScript = 24 * 3600;

    private readonly ManualClock _clock = new();
    private readonly IReadOnlyList<string> _scripts = [.. Games(options.Script)];
    private readonly string _data = options.Data ?? Directory.CreateTempSubdirectory("stage-").FullName;
    private bool _hasFailed;

    public void Dispose()
    {
        if (options.Data is null)
            Directory.Delete(_data, recursive: true);
    }

    public int Headless()
    {
        foreach (string script in _scripts)
        {
            using var host = Open(out var game);
            host.Await(new StagePlayer(host.World, game).Play(script), LongestScript);
            host.Quit();
        }

        return _hasFailed ? 1 : 0;
    }

    public int InWindow()
    {
        var scripts = new Queue<string>(_scripts);
        var stage = new StageWindow(options.Folder);
        var host = Open(out var game);
        using (var window = new DesktopWindow(host, "Stage", stage))
        {
            stage.WindowResizer = window.Resize;
            if (options.IsChecked)
                stage.Watcher = new PictureCheck(window, stage, Fail).Look;
            stage.BeginNext = () =>
            {
                if (scripts.Count == 0)
                    return false;
                host.Quit();
                host.Dispose();
                host = Open(out game);
                window.Show(host);
                Begin();
                return true;
            };
            Begin();
            window.Run();
        }

        host.Dispose();
        if (stage.Error is { } error)
            throw error as StageException ?? new StageException(error.ToString());
        return _hasFailed ? 1 : 0;

        void Begin() => stage.Begin(new StagePlayer(host.World, game, stage), scripts.Dequeue());
    }

    public int Measure()
    {
        using var host = Open(out var game);
        host.Await(new StagePlayer(host.World, game).Play(options.Script), LongestScript);
        var meter = new StageMeter(options.Bench);
        using var window = new DesktopWindow(host, "Stage", meter);
        meter.Window = window;
        window.Run();
        return _hasFailed ? 1 : 0;
    }

    private void Fail(string error)
    {
        _hasFailed = true;
        Console.Error.WriteLine(error);
    }

    /// <summary>What is played in each game. Empty lines in front keep the numbers of the lines.</summary>
    private static IEnumerable<string> Games(string script)
    {
        string[] lines = script.Split('\n');
        int first = 0;
        for (int i = 0; i <= lines.Length; i++)
        {
            if (i < lines.Length && lines[i].Trim() != "again")
                continue;
            yield return new string('\n', first) + string.Join('\n', lines[first..i]);
            first = i + 1;
        }
    }

    private HeadlessHost Open(out IStageGame? game)
    {
        var host = new HeadlessHost(new WorldOptions
        {
            Width = options.Width,
            Height = options.Height,
            DataFolder = _data,
            Clock = _clock,
            IsForDebugging = true,
        })
        {
            ToleratesErrors = true,
        };
        host.World.Backstage.HasHelpers = options.HasHelpers;
        host.World.ErrorReported += error => Fail(error.ToString());
        if (options.Scene is { } scene)
        {
            StageScenes.Open(scene, host.World.Scenes);
            game = null;
        }
        else
        {
            (options.IsEditor ? GameStart.BeginEditor : (Action<World>)GameStart.Begin)(host.World);
            game = options.IsEditor ? new EditorStage(host.World) : new GameStage(host.World);
        }

        return host;
    }
}
