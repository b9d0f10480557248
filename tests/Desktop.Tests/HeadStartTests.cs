using Engine.Hosting;
using Modules;
using Modules.Infrastructure;
using Xunit;

namespace Desktop.Tests;

/// <summary>The first steps on another core, without the window that is opened meanwhile.</summary>
public sealed class HeadStartTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_window_gets_a_game_that_shows_home_and_goes_on_there()
    {
        _host.World.Settings.SetInt("TermsAndConditionsAccepted", 1);
        _host.World.Settings.SetText("PlayerModel", """{"level":24}""");

        new HeadStart(_host, GameStart.Begin, end: () => { }).TakeOver(TimeSpan.MaxValue, meanwhile: () => { });

        Assert.True(ContextsContainer.IsHomeContext);
        Assert.Equal(ContextsContainer.Get<CameraService>().HomeContextCamera, _host.World.Camera);
        _host.RunUntil(() => ContextsContainer.GamePlayContext is not null);
    }

    [Fact]
    public void What_fails_is_told_to_whoever_opens_the_window()
    {
        var start = new HeadStart(_host, static _ => throw new InvalidDataException("no such page"), end: () => { });
        Assert.Throws<InvalidDataException>(() => start.TakeOver(TimeSpan.MaxValue, meanwhile: () => { }));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(0)]
    public void A_game_that_waits_for_a_network_is_shown_as_it_is(double patience)
    {
        var start = new HeadStart(_host, static world => world.Backstage.IsHurrying = true, end: () => { });
        start.TakeOver(TimeSpan.FromSeconds(patience), meanwhile: () => { });
        Assert.InRange(_host.World.Time.FrameCount, 0, HeadStart.MostSteps);
    }
}
