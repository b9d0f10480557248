using Game.Tests.Play;
using Modules.Contexts.Application.Backend.Local;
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

    [Fact]
    public void A_game_that_is_played_online_only_goes_on_when_the_connection_is_back()
    {
        Start(24);
        ContextsContainer.Get<InputService>().SetRemoteConfigs(() => true);
        BuiltInBackend.Current.Suffer(BackendTrouble.Offline);
        Game.TapButton("Level 24");
        Game.TapButton("Try again");
        Host.Run(1);
        Assert.True(Game.HasButton("Try again"));

        BuiltInBackend.Current.Suffer(null);
        Game.TapButton("Try again");
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
    }
}
