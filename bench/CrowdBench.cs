using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Stage.Scenes;

namespace Bench;

/// <summary>The stress scene: everything that a picture costs before it reaches the graphics card.</summary>
[MemoryDiagnoser]
public class CrowdBench
{
    private HeadlessHost _host = null!;

    [GlobalSetup]
    public void Build()
    {
        _host = new HeadlessHost();
        _host.World.Scenes.Register("crowd", new Crowd().Build);
        _host.World.Scenes.Load("crowd");
        _host.Run(3);
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark]
    public void Step() => _host.Step();

    [Benchmark]
    public int Draw_list()
    {
        _host.Draw();
        return _host.World.Picture.Commands.Length;
    }
}
