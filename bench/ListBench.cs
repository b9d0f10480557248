using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Bench;

/// <summary>A list of 500 rows of which a dozen is seen: far below 1 ms a frame, also while it scrolls, without garbage.</summary>
[MemoryDiagnoser]
public class ListBench
{
    private const float RowHeight = 1.6f;
    private const int Rows = 500;

    private readonly GameObject _list = new("list");
    private HeadlessHost _host = null!;
    private int _frame;

    [GlobalSetup]
    public void Build()
    {
        _host = new HeadlessHost();
        for (int i = 0; i < Rows; i++)
            _list.Add(Row($"Player {i}").At(0, -i * RowHeight));
        _host.World.Scenes.Register("list", scene => scene.Add(_list));
        _host.World.Scenes.Load("list");
        _host.Run(1);
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark]
    public int Resting()
    {
        _host.Frame();
        return _host.World.Picture.Commands.Length;
    }

    [Benchmark]
    public int Scrolling()
    {
        _list.Transform.LocalPosition = new Vector3(0, _frame++ % Rows * RowHeight, 0);
        return Resting();
    }

    private static GameObject Row(string name) => new GameObject(name)
        .With(new SpriteRenderer { Sprite = Art.Get("ui/panel"), Mode = SpriteMode.Sliced, Size = new Vector2(9, 1.5f), Layer = Layers.Flat })
        .Add(
            new GameObject("picture").At(-4, 0).With(new SpriteRenderer { Sprite = Art.Get("icons/coin"), Layer = Layers.Flat, Order = 1 }),
            new GameObject("name").With(new TextRenderer { Text = name, Layer = Layers.Flat, Order = 2 }));
}
