using System.Numerics;
using Engine.Hosting;
using Engine.Input;
using Xunit;

namespace Engine.Tests.Input;

public sealed class PointerTests
{
    /// <summary>What the window tells, with a bar at the end of each frame: d(own), m(ove), u(p), c(ancel); then the phase of each frame.</summary>
    [Theory]
    [InlineData("d| |u|", "Began Stationary Ended None")]
    [InlineData("du|", "Began Ended None")]
    [InlineData("dudu|", "Began Ended Began Ended None")]
    [InlineData("dmmmu|", "Began Moved Ended None")]
    [InlineData("m|m|", "None None None")]
    [InlineData("d|c|mu|d|", "Began Cancelled None Began")]
    [InlineData("d|mc|", "Began Moved Cancelled None")]
    [InlineData("u|c|", "None None None")]
    public void Every_touch_is_seen_whole(string events, string phases)
    {
        using var host = new HeadlessHost();
        var pointer = host.World.Pointer;
        List<PointerPhase> seen = [];
        float x = 0;
        foreach (char what in events)
            switch (what)
            {
                case 'd': pointer.Press(new Vector2(x, 0)); break;
                case 'm': pointer.Move(new Vector2(++x, 0)); break;
                case 'u': pointer.Release(new Vector2(x, 0)); break;
                case 'c': pointer.Cancel(); break;
                case '|': Frame(); break;
            }

        int expected = phases.Split(' ').Length;
        while (seen.Count < expected)
            Frame();
        Assert.Equal(phases, string.Join(' ', seen));

        void Frame()
        {
            host.Frame();
            seen.Add(pointer.Phase);
        }
    }

    [Fact]
    public void A_lost_focus_cancels_the_touch()
    {
        using var host = new HeadlessHost();
        host.World.Pointer.Press(new Vector2(3, 4));
        host.Frame();

        host.SetFocus(false);
        host.Frame();

        Assert.Equal(PointerPhase.Cancelled, host.World.Pointer.Phase);
        Assert.Equal(new Vector2(3, 4), host.World.Pointer.Position);
    }
}
