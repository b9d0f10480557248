using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Xunit;

namespace Engine.Tests.Animation;

public sealed class ClipTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly GameObject _lid = new("Lid");
    private readonly ClipPlayer _player;
    private readonly List<string> _log = [];

    public ClipTests()
    {
        _player = new ClipPlayer(
            new Clip("Open", 1).Part("Lid", ClipValue.Y, Curve.Lines((0, 0), (1, 10))).At(0, "creak").At(0.5f, "half").At(1, "bang"),
            new Clip("Idle", 0.5f).Part("Lid", ClipValue.Y, Curve.Lines((0, 1), (0.5f, 2))).At(0.25f, "tick").Looping());
        _player.On("touched", "Open");
        _player.Reached += _log.Add;
        _player.Ended += name => _log.Add("end of " + name);
        _host.World.Scenes.Register("Main", scene => scene.Add(new GameObject("Chest").With(_player).Add(_lid)));
        _host.World.Scenes.Load("Main");
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Plays_forwards_then_what_was_queued()
    {
        _player.Trigger("touched");
        _player.Enqueue("Idle");
        _host.Run(0.75);
        Assert.Equal(7.5f, _lid.Transform.LocalPosition.Y, 0.01);
        _host.Run(1.25);
        Assert.Equal("creak half bang end of Open tick tick", string.Join(' ', _log));
    }

    [Fact]
    public void Plays_backwards_and_from_a_point()
    {
        _player.PlayBackwards("Open", speed: 2);
        Assert.Equal(10, _lid.Transform.LocalPosition.Y);
        _host.Run(0.75);
        Assert.Equal("bang half creak end of Open", string.Join(' ', _log));
        Assert.Equal(0, _lid.Transform.LocalPosition.Y);

        _player.Show("Open", 0.3f);
        _host.Run(0.5);
        Assert.Equal(3, _lid.Transform.LocalPosition.Y, 0.001);
        Assert.Equal((1, 0), (_player.LengthOf("Open"), _player.LengthOf("open")));
    }
}
