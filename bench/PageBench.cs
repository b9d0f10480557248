using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Modules;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;

namespace Bench;

/// <summary>A frame of home at rest, and one while the strip is dragged between two pages: far below 2 ms.</summary>
[MemoryDiagnoser]
public class PageBench
{
    private HeadlessHost _host = null!;
    private int _frame;

    [GlobalSetup]
    public void Begin()
    {
        _host = new HeadlessHost(new WorldOptions { Width = 540, Height = 960 });
        _host.World.Settings.SetInt("TermsAndConditionsAccepted", 1);
        _host.World.Settings.SetText("PlayerModel", Json.Write(new PlayerModel { Level = 24 }));
        GameStart.Begin(_host.World);
        _host.RunUntil(() => ContextsContainer.IsHomeContext && !CommandExecutor.IsExecuting, 20);
        _host.Run(1);
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [GlobalSetup(Target = nameof(Dragging))]
    public void TakeHold()
    {
        Begin();
        _host.World.Pointer.Press(new Vector2(270, 480));
        _host.Step();
    }

    [Benchmark]
    public int Resting()
    {
        _host.Step();
        return _host.World.Picture.Commands.Length;
    }

    /// <summary>Back and forth between the ranks and home, so that both are always in sight.</summary>
    [Benchmark]
    public int Dragging()
    {
        _host.World.Pointer.Move(new Vector2(370 + 80 * MathF.Sin(_frame++ * 0.05f), 480));
        return Resting();
    }

    /// <summary>Everything that happens between a tap on a tab and the picture in which the page comes.</summary>
    [Benchmark]
    public int Turning()
    {
        SignalBus.Get<SwipeScreenToIndexSignal>().Invoke(_frame++ % 2 == 0 ? PageType.Leaderboard : PageType.Home);
        return Resting();
    }
}
