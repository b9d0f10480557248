using Engine.Rendering;

namespace Game.Tests.Play;

/// <summary>Nothing runs hot: what stands open for long needs few pictures a second, and each of them few calls.</summary>
public sealed class RestTests : GameRun
{
    private const int Seconds = 8, Calls = 20;

    [Theory]
    [InlineData("rest", 30)]
    [InlineData("open hats\nwait 3", 1)]
    [InlineData("open moon\nwait 7", 16)]
    [InlineData("open race\nwait 3", 16)]
    [InlineData("tap 104 88\nwait 2", 45)]
    [InlineData("debug Lucky gate pop-up\nwait 2", 30)]
    [InlineData("debug Quiet siesta pop-up\nwait 2", 30)]
    [InlineData("tap 324 1830\nwait 2", 16)]
    [InlineData("level 100\nrest\nwait 4", 17)]
    [InlineData("level 100\nrest\ntap 882 88\nwait 3", 16)]
    public void A_screen_that_stands_open_costs_little(string way, int picturesASecond)
    {
        Start(64);
        Play("accept\n" + way);

        var (pictures, calls) = Look();

        Assert.InRange(pictures, 0, picturesASecond * Seconds);
        Assert.InRange(calls, 0, Calls);
    }

    /// <summary>As the window does.</summary>
    private (int Pictures, int Calls) Look()
    {
        var shown = new ShownPicture();
        List<int> calls = [];
        for (int i = -60; i < Seconds * 60; i++)
        {
            Host.Frame();
            if (i == 0)
                calls.Clear(); // it had to settle first
            if (shown.WillDoFor(World.Picture))
                continue;
            shown.GiveWayTo(World.Picture);
            calls.Add(World.Picture.Commands.Length - shown.Backdrop + (shown.Backdrop > 0 ? 1 : 0));
        }

        return (calls.Count, calls.Count == 0 ? 0 : calls.Order().ElementAt(calls.Count / 2));
    }
}
