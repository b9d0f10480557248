using Desktop;
using Engine.Hosting;
using Engine.Staging;
using Modules;
using Modules.Staging;
using Stage.Scenes;

namespace Stage;

/// <summary>One script in one fresh game. Whatever the game reports is shown as it comes, and makes the run a failed one.</summary>
internal sealed class StageRun(StageOptions options)
{
    private const double LongestScript = 24 * 3600;

    private bool _hasFailed;

    public int Headless()
    {
        using var host = Open(out var game);
        host.Await(new StagePlayer(host.World, game).Play(options.Script), LongestScript);
        return _hasFailed ? 1 : 0;
    }

    public int InWindow()
    {
        using var host = Open(out var game);
        var stage = new StageWindow(options.Folder);
        using (var window = new DesktopWindow(host, "Stage", stage))
        {
            stage.WindowResizer = window.Resize;
            stage.Begin(new StagePlayer(host.World, game, stage), options.Script);
            window.Run();
        }

        if (stage.Error is { } error)
            throw error as StageException ?? new StageException(error.ToString());
        return _hasFailed ? 1 : 0;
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

    private HeadlessHost Open(out IStageGame? game)
    {
        var host = new HeadlessHost(new WorldOptions { Width = options.Width, Height = options.Height, DataFolder = options.Data })
        {
            ToleratesErrors = true,
        };
        host.World.ErrorReported += error =>
        {
            _hasFailed = true;
            Console.Error.WriteLine(error);
        };
        if (options.Scene is { } scene)
        {
            StageScenes.Open(scene, host.World.Scenes);
            game = null;
        }
        else
        {
            GameStart.Begin(host.World);
            game = new GameStage(host.World);
        }

        return host;
    }
}
