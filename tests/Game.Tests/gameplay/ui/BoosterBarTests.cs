using Engine.Scenes;
using Modules.Contexts.GamePlay.UI.Hud;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.UI;

public sealed class BoosterBarTests : GameTest
{
    [Fact]
    public void The_bar_comes_with_the_first_booster()
    {
        GameObject bar = new("Bar"), place = new("Place");
        Scene.Add(bar);
        Scene.Add(new GameObject("Boosters").Add(place).With(new BoosterButtonAnimationHandler { Boosters = [place], Bar = bar }));
        Assert.False(bar.IsActive);

        place.Add(new GameObject("Booster"));
        SignalBus.Get<OnLevelStartedSignal>().Invoke();
        Assert.True(bar.IsActive);
    }
}
