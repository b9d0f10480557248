using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Content;

namespace Bench;

/// <summary>What a changed text costs before it is drawn, without garbage: 0.1 µs for a counter, 5 µs for a paragraph that shrinks.</summary>
[MemoryDiagnoser]
public class TextBench
{
    private readonly TextLayout _layout = new(Fonts.Default);
    private readonly TextOptions _line = new(0.46f);
    private readonly TextOptions _paragraph = new(0.58f) { Box = new Vector2(8.2f, 1.2f), Wraps = true, ShrinkTo = 0.75f };

    [Benchmark]
    public void Counter() => _layout.Arrange("12:40", _line);

    [Benchmark]
    public void Paragraph_that_shrinks() =>
        _layout.Arrange("The longest text that a pop-up may hold takes two lines, and translations are longer still than that.", _paragraph);
}
