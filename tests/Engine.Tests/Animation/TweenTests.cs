using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Shared;
using Xunit;

namespace Engine.Tests.Animation;

/// <summary>Times are multiples of a quarter second, so that every one of them falls on a frame.</summary>
public sealed class TweenTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly GameObject _node = new("Node");
    private readonly List<string> _log = [];

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("plain", 0.5f, 5)]
    [InlineData("plain", 2, 10)]
    [InlineData("after 0.5", 0.5f, 0)]
    [InlineData("after 0.5", 1, 5)]
    [InlineData("from 20", 0.5f, 15)]
    [InlineData("twice as fast", 0.25f, 5)]
    [InlineData("10 a second", 0.5f, 5)]
    [InlineData("endless", 3.25f, 2.5f)]
    [InlineData("back and forth", 1.25f, 7.5f)]
    [InlineData("back and forth", 4, 0)]
    [InlineData("adding", 2.5f, 25)]
    [InlineData("adding", 9, 30)]
    [InlineData("curve", 0.5f, 20)]
    public void Moves_as_told(string how, float seconds, float expected)
    {
        var tween = _node.MoveLocalXTo(10, 1);
        _ = how switch
        {
            "after 0.5" => tween.After(0.5f),
            "from 20" => tween.From(20),
            "twice as fast" => tween.AtSpeed(2),
            "10 a second" => tween.ByUnitsPerSecond(10),
            "endless" => tween.Loop(-1),
            "back and forth" => tween.Loop(2, LoopMode.BackAndForth),
            "adding" => tween.Loop(3, LoopMode.Add),
            "curve" => tween.With(Curve.Lines((0, 0), (0.5f, 2), (1, 1))),
            _ => tween,
        };

        _host.Run(seconds);

        Assert.Equal(expected, _node.Transform.LocalPosition.X, 0.001);
    }

    [Fact]
    public void Calls_come_in_order_and_kill_is_no_completion()
    {
        Logged(_node.MoveLocalXTo(1, 0.25f).Loop(2), "a");
        var killed = Logged(_node.MoveLocalYTo(1, 1), "b");
        _host.Run(0.5);
        killed.Kill();
        _host.Run(1);

        Assert.Equal("a start,b start,a step,a step,a complete,b kill", string.Join(',', _log));
        Assert.Equal(0.5f, _node.Transform.LocalPosition.Y, 0.001);
    }

    [Fact]
    public void Complete_jumps_to_the_end_and_only_tells_completion()
    {
        var sequence = Logged(Sequence.Free().Append(_node.MoveLocalXTo(4, 1)).AppendCall(() => _log.Add("call")), "all");
        sequence.Append(_node.MoveLocalXTo(6, 1).Loop(2, LoopMode.Add));

        sequence.Complete();
        _host.Run(1);

        Assert.Equal(["all complete"], _log);
        Assert.Equal(8, _node.Transform.LocalPosition.X);
    }

    [Fact]
    public void A_wait_ends_with_completion_and_with_death()
    {
        var other = new GameObject();
        var finished = _node.MoveLocalXTo(1, 0.25f).Wait();
        var orphaned = other.MoveLocalXTo(1, 9).Wait();
        other.Destroy();
        _host.Run(0.25);

        Assert.True(_host.Await(finished));
        Assert.False(_host.Await(orphaned));
        Assert.Equal(0, _host.World.Tweens.Count);
    }

    [Fact]
    public void Callbacks_may_change_everything()
    {
        var victim = _node.MoveLocalYTo(1, 1);
        Sequence? self = null;
        self = Sequence.On(_node).AppendInterval(0.25f).AppendCall(() =>
        {
            victim.Kill();
            self!.Kill();
            _node.MoveLocalXTo(1, 0.25f).OnComplete(_node.Destroy);
        }).AppendCall(() => _log.Add("after its own death"));

        _host.Run(1);

        Assert.Empty(_log);
        Assert.True(_node.IsDestroyed);
        Assert.Equal(0, _host.World.Tweens.Count);
    }

    [Fact]
    public void Everything_on_one_object_ends_together_inside_sequences_too()
    {
        var other = new GameObject();
        _node.MoveLocalXTo(1, 1);
        Sequence.Free().Append(_node.MoveLocalYTo(1, 1)).Join(other.MoveLocalYTo(1, 1));
        _host.Run(0.5);

        Tweens.KillAll(_node);
        _host.Run(0.5);

        Assert.Equal(new Vector3(0.5f, 0.5f, 0), Rounded(_node));
        Assert.Equal(new Vector3(0, 1, 0), Rounded(other));
    }

    [Fact]
    public void The_end_of_a_level_spares_lasting_motion()
    {
        _node.TurnBy(360, 1).Loop(-1).Lasting();
        _node.MoveLocalXTo(1, 1);
        Tween.Delay(0.5f, () => _log.Add("too late"));

        Tweens.KillGameplay();
        _host.Run(1.2); // such motion comes in every other frame

        Assert.Empty(_log);
        Assert.Equal(0, _node.Transform.LocalPosition.X);
        Assert.Equal(72, _node.Transform.LocalEulerAngles.Z, 0.01);
    }

    [Fact]
    public void A_repeating_call_comes_every_time()
    {
        Tween.Delay(0.25f, () => _log.Add("tick")).Loop(3);
        _host.Run(5);
        Assert.Equal(3, _log.Count);
    }

    [Theory]
    [InlineData("scale")]
    [InlineData("position")]
    [InlineData("rotation")]
    [InlineData("shake")]
    public void Punches_and_shakes_come_back_to_rest(string what)
    {
        float most = 0;
        var tween = what switch
        {
            "scale" => _node.PunchScale(0.5f, 0.5f),
            "position" => _node.PunchPosition(new Vector3(0.5f, 0, 0), 0.5f, elasticity: 0),
            "rotation" => _node.PunchRotation(new Vector3(0, 0, 20), 0.5f),
            _ => _node.ShakePosition(new Vector3(0.5f), 0.5f),
        };
        tween.OnUpdate(() => most = Math.Max(most, Distance()));

        _host.Run(1);

        Assert.InRange(most, 0.1f, 1);
        Assert.Equal(0, Distance(), 0.0001);

        float Distance() => (_node.Transform.LocalScale - Vector3.One).Length() + _node.Transform.LocalPosition.Length()
            + 1 - MathF.Abs(_node.Transform.LocalRotation.W) + MathF.Abs(_node.Transform.LocalRotation.Z);
    }

    [Fact]
    public void Turns_take_the_shortest_way_or_as_many_rounds_as_told()
    {
        var other = new GameObject();
        _node.Transform.LocalEulerAngles = new Vector3(0, 0, 350);
        _node.TurnTo(10, 1);
        other.TurnBy(720, 1);
        _host.Run(0.25);

        Assert.Equal(355, _node.Transform.LocalEulerAngles.Z, 0.01);
        Assert.Equal(180, other.Transform.LocalEulerAngles.Z, 0.01);
    }

    [Fact]
    public void Ten_thousand_tweens_move_without_allocation()
    {
        for (int i = 0; i < 10_000; i++)
            new GameObject().MoveLocalTo(Vector3.One, 10).With(Ease.OutBack).Loop(-1, LoopMode.BackAndForth);
        _host.Run(0.1);

        Memory.AssertNoneIsAllocated(() =>
        {
            for (int i = 0; i < 10; i++)
                _host.World.Tweens.Update(1f / 60);
        });
    }

    private static Vector3 Rounded(GameObject node)
    {
        var place = node.Transform.LocalPosition * 1000;
        return new Vector3(MathF.Round(place.X), MathF.Round(place.Y), MathF.Round(place.Z)) / 1000;
    }

    private T Logged<T>(T tween, string name)
        where T : Tween => tween
        .OnStart(() => _log.Add($"{name} start")).OnStep(() => _log.Add($"{name} step"))
        .OnComplete(() => _log.Add($"{name} complete")).OnKill(() => _log.Add($"{name} kill"));
}
