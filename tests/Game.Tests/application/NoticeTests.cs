using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class NoticeTests : GameRun
{
    private int Shown => World.Scenes.Loaded.SelectMany(scene => scene.Roots)
        .Sum(root => root.GetAllBelow<Label>().Count(label => label.Text == "No connection"));

    [Fact]
    public void One_at_a_time_until_it_has_faded_or_the_screen_changes()
    {
        Start(24);
        SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
        SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
        Host.Run(0.5);
        Assert.Equal(1, Shown);

        Host.Run(3);
        Assert.Equal(0, Shown);
        SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
        Host.Run(0.5);
        Assert.Equal(1, Shown);

        SignalBus.Get<ContextChangedSignal>().Invoke();
        Host.Run(0.1);
        Assert.Equal(0, Shown);
    }
}
