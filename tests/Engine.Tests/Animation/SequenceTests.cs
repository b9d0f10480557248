using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Animation;

public sealed class SequenceTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly GameObject _node = new("Node");
    private readonly List<string> _log = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Parts_come_at_their_times()
    {
        Sequence.On(_node)
            .Append(Part("a", 0.5f)).Join(Part("b", 0.25f)).Append(Part("c", 0.25f)).AppendInterval(0.25f).AppendCall(() => Log("d"))
            .Insert(0.25f, Part("e", 1)).Insert(-3, Part("f", 0)).Join(Part("g", 0).After(0.75f));

        _host.Run(2);

        Assert.Equal("a0 b0 f0 -f0 -b0.25 e0.25 -a0.5 c0.5 g0.75 -g0.75 -c0.75 d1 -e1.25", string.Join(' ', _log));
    }

    [Fact]
    public void Rounds_start_where_things_began()
    {
        Sequence.On(_node).Append(_node.MoveLocalXTo(1, 0.5f)).AppendCall(() => Log("half")).Append(_node.MoveLocalXTo(5, 0.5f)).Loop(3);

        _host.Run(1.25);
        float secondRound = _node.Transform.LocalPosition.X;
        _host.Run(5);

        Assert.Equal(0.5f, secondRound, 0.001);
        Assert.Equal(5, _node.Transform.LocalPosition.X, 0.001);
        Assert.Equal("half0.5 half1.5 half2.5", string.Join(' ', _log));
    }

    [Fact]
    public void Back_and_forth_retraces_every_part()
    {
        Sequence.On(_node).Append(_node.MoveLocalXTo(1, 0.5f)).Append(_node.MoveLocalYTo(1, 0.5f)).Loop(2, LoopMode.BackAndForth);

        _host.Run(1.25);
        var onTheWayBack = _node.Transform.LocalPosition;
        _host.Run(1);

        Assert.Equal(0, Vector3.Distance(new Vector3(1, 0.5f, 0), onTheWayBack), 0.0001);
        Assert.Equal(Vector3.Zero, _node.Transform.LocalPosition);
    }

    [Fact]
    public void Nested_with_speed_and_ease_over_the_whole()
    {
        var inner = Sequence.Free().Append(_node.MoveLocalXTo(1, 1)).AtSpeed(2);
        Sequence.Free().AppendInterval(0.5f).Append(inner).OnComplete(() => Log("done")).With(Ease.InQuad).AtSpeed(0.5f);

        _host.Run(1.75);

        // 1.75 s at half speed are 0.875 of one second; squared by the ease: 0.766 s, of which the inner one plays 0.266 s.
        Assert.Equal(0.53125f, _node.Transform.LocalPosition.X, 0.001);
        _host.Run(0.25);
        Assert.Equal("done2", _log[^1]);
    }

    [Theory]
    [InlineData(0.1f, 0.3f)]
    [InlineData(0.7f, 0.1f)]
    [InlineData(0.35f, 0.55f)]
    public void Every_part_reaches_its_end_whatever_the_rounding(float first, float second)
    {
        for (int i = 0; i < 20; i++)
            Sequence.Free().AppendInterval(first * (i + 1) / 7).Append(_node.MoveLocalXTo(i, second).OnComplete(() => Log("end")));
        _host.Run(5);
        Assert.Equal(20, _log.Count);
    }

    private ValueTween Part(string name, float seconds) =>
        Tween.Number(0, 1, seconds, _ => { }).OnStart(() => Log(name)).OnComplete(() => Log("-" + name));

    // A tween's first update already moves it by one frame.
    private void Log(string what) => _log.Add($"{what}{Math.Floor(_host.World.Time.Now * 20) / 20}");
}
