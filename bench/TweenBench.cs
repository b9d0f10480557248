using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;

namespace Bench;

/// <summary>One frame of 10,000 tweens that never end.</summary>
[MemoryDiagnoser]
public class TweenBench
{
    private TweenRunner _tweens = null!;

    [GlobalSetup]
    public void Prepare()
    {
        _tweens = World.Begin().Tweens;
        for (int i = 0; i < 10_000; i++)
            new GameObject().MoveLocalTo(new Vector3(i, 1, 0), 2).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth);
        _tweens.Update(1f / 60);
    }

    [Benchmark]
    public void Frame() => _tweens.Update(1f / 60);
}
