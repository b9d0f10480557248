using Modules.Contexts.Home.MagicLab;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>The kitchen as a player sees it.</summary>
public sealed class PotionKitchenTests : KitchenTest
{
    private const string Pot = "icons/cauldron", CloseButton = "ui/button-close";

    private static bool IsOpen => ContextsContainer.Get<IPopUpService>().IsPopUpOpen(nameof(MagicLabPopUp));

    /// <summary>It has no button before that.</summary>
    [Fact]
    public void The_first_event_introduces_itself_on_the_way_home_after_a_win()
    {
        StartWith(Stage(1, (Hats, 3)), Stage(2, (Hats, 9)));
        Assert.False(Game.HasButton(Pot));
        Tell(Hats, 5);
        GoHomeAsWinner();
        Game.RunUntil(() => Game.HasButton("Got it"), "it is explained");
        Game.TapButton("Got it");
        Game.TapButton("Claim");
        CollectAndClose(2);
        Assert.True(Game.HasButton(Pot));
        GoHomeAsWinner();
        Host.Run(1);
        Assert.False(IsOpen);
    }

    /// <summary>At any moment while the bottles are poured.</summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(2)]
    [InlineData(4.1)]
    [InlineData(7.2)]
    [InlineData(8.4)]
    [InlineData(12)]
    public void Whoever_closes_it_while_the_pot_cooks_finds_the_chest(double after)
    {
        StartWith(Stage(1, (Hats, 3), (Door, 1)), Stage(2, (Hats, 9)));
        Lab.SyncLastSeen();
        Tell(Hats, 3);
        Tell(Door, 1);
        Game.TapButton(Pot);
        Host.Run(after);
        Assert.Equal(after > 10, Game.HasButton(CloseButton));
        SignalBus.Get<ClosePopUpSignal>().Invoke();
        Host.Run(1);
        Assert.Empty(InputBlock.Open);
        Game.TapButton(Pot);
        Game.TapButton("Claim");
        CollectAndClose(2);
    }

    [Fact]
    public void What_is_left_at_the_end_is_paid_together_and_the_pot_leaves()
    {
        StartWith(Stage(1, (Hats, 3)), Stage(2, (Hats, 5)), Stage(3, (Hats, 9)));
        Lab.SyncLastSeen();
        Tell(Hats, 5);
        Clock.Advance(Lab.GetEndDate() - Clock.UtcNow);
        Host.Run(2);
        Assert.Equal(MagicLabStateType.TimeIsUp, State.GetState());
        Game.TapButton(Pot);
        Host.Run(12);
        int coins = Coins;
        Game.TapButton(CloseButton);
        Play("accept");
        Host.Run(3);
        Assert.Equal((coins + 6, MagicLabStateType.ClaimedAndTimeIsUp, false), (Coins, State.GetState(), Game.HasButton(Pot)));
    }

    private void StartWith(params string[] stages)
    {
        Start(60);
        Begin(Event("one", stages));
    }

    /// <summary>After the chest was shown the kitchen opens anew.</summary>
    private void CollectAndClose(int prize)
    {
        int coins = Coins;
        Game.TapButton("Collect");
        Game.RunUntil(() => IsOpen, "the kitchen opens anew");
        Assert.Equal(coins + prize, Coins);
        Host.Run(1);
        Assert.False(Game.HasButton("Claim"));
        Game.TapButton(CloseButton);
        Host.Run(1);
        Assert.False(IsOpen);
    }
}
