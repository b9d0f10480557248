using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Engine.Scenes;

namespace Bench;

[MemoryDiagnoser]
public class HostBench
{
    private readonly HeadlessHost _empty = new();

    [GlobalCleanup]
    public void End() => _empty.Dispose();

    [Benchmark]
    public void Empty_frame() => _empty.Frame();

    [Benchmark]
    public void Start_of_an_empty_game()
    {
        using var host = new HeadlessHost();
        host.World.Scenes.Register("empty", scene => scene.Add(new GameObject()));
        host.World.Scenes.Load("empty");
        host.Frame();
    }
}
