using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Hosting;
using Engine.Scenes;

namespace Bench;

/// <summary>5,000 objects in 500 groups, as a crowded screen has them.</summary>
[MemoryDiagnoser]
public class TreeBench
{
    private readonly List<GameObject> _groups = [];
    private readonly List<Transform> _leaves = [];
    private HeadlessHost _host = null!;
    private float _x;

    [GlobalSetup]
    public void Build()
    {
        _host = new HeadlessHost();
        _host.World.Scenes.Register("crowd", scene =>
        {
            for (int i = 0; i < 500; i++)
            {
                var group = new GameObject().At(i % 20, i / 20);
                for (int j = 0; j < 9; j++)
                {
                    var leaf = new GameObject().At(j, 0).Scaled(0.5f).With(new Idle());
                    _leaves.Add(leaf.Transform);
                    group.Add(leaf);
                }

                _groups.Add(group);
                scene.Add(group);
            }
        });
        _host.World.Scenes.Load("crowd");
        _host.Frame();
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark]
    public Vector3 Everything_moves_and_is_drawn()
    {
        _x += 0.01f;
        foreach (var group in _groups)
            group.Transform.LocalPosition = new Vector3(_x, 0, 0);
        foreach (var leaf in _leaves)
            leaf.LocalRotation = Rotations.AroundZ(_x);
        var sum = Vector3.Zero;
        foreach (var leaf in _leaves)
            sum += leaf.LocalToWorld.Translation;
        return sum;
    }

    [Benchmark]
    public void Frame_with_4500_hooks() => _host.Step();

    [Benchmark]
    public void Build_and_destroy_a_screen_of_500_objects()
    {
        var screen = new GameObject();
        for (int i = 0; i < 500; i++)
            screen.Add(new GameObject().With(new Idle()));
        _host.World.Scenes.ActiveScene!.Add(screen);
        _host.Step();
        screen.Destroy();
    }

    private sealed class Idle : Component, IFrameHook
    {
        public void OnFrame(float seconds)
        {
        }
    }
}
