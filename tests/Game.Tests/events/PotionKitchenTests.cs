using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.MagicLab;
using Modules.Infrastructure;
using Modules.Staging;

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

    /// <summary>Each tap leads on and none reaches what lies below it. Afterwards the kitchen looks as if it had been opened only then.</summary>
    /// <param name="finished">Stages of four.</param>
    /// <param name="most">Seconds until touches are back.</param>
    /// <param name="taps">Seconds after the pot at home was pressed.</param>
    [Theory]
    [InlineData(1, 11.5)]
    [InlineData(1, 11.5, 0.3)]
    [InlineData(1, 5, 0.9)]
    [InlineData(1, 4, 3.1, 3.5)]
    [InlineData(1, 4, 2.4, 2.5, 2.6, 2.7, 2.8)]
    [InlineData(1, 8.2, 7.5)]
    [InlineData(1, 11, 10.3)]
    [InlineData(2, 4, 2.1, 3.4)]
    [InlineData(3, 11.5)]
    public void Whoever_hurries_finds_the_kitchen_as_it_is(int finished, double most, params double[] taps)
    {
        StartWith(Stage(1, (Hats, 3), (Door, 1)), Stage(2, (Hats, 6)), Stage(3, (Hats, 9)), Stage(4, (Hats, 12)));
        Lab.SyncLastSeen();
        Tell(Hats, finished * 3);
        Tell(Door, 1);
        // "close", a stage, a chest
        Vector3[] below = [ScreenSight.Find(Pot)!.Transform.Position, new(4.6f, 8.54f, 0), new(-2, -2.12f, 0), new(-3.84f, -0.5f, 0)];
        Game.TapButton(Pot);
        double opened = World.Time.Now;
        for (int i = 0; i < taps.Length; i++)
        {
            Host.Run(opened + taps[i] - World.Time.Now);
            Game.TapAt(below[i % below.Length]);
        }

        Game.RunUntil(() => Game.HasButton(CloseButton), "touches are back");
        Assert.InRange(World.Time.Now - opened, 0, most);
        Host.Run(1);
        string left = Look();
        Game.TapButton(CloseButton);
        Host.Run(1);
        Game.TapButton(Pot);
        Host.Run(1);
        Assert.Equal(Look(), left);
    }

    [Fact]
    public void After_a_win_a_tap_hurries_too()
    {
        StartWith(Stage(1, (Hats, 3)), Stage(2, (Hats, 9)));
        Lab.SyncLastSeen();
        Tell(Hats, 3);
        Play("next\nwin\nwait 3");
        Game.TapButton("Home");
        Game.RunUntil(() => IsOpen, "the kitchen opens by itself");
        double opened = World.Time.Now;
        Host.Run(1);
        Game.TapButton("Anywhere");
        Game.RunUntil(() => Game.HasButton(CloseButton), "touches are back");
        Assert.InRange(World.Time.Now - opened, 0, 5);
        Game.TapButton("Claim");
        CollectAndClose(2);
    }

    /// <summary>Nothing is left to do then, so the pot leaves with it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_last_chest_ends_the_event_before_its_time(int taps)
    {
        StartWith(Stage(1, (Hats, 3)));
        Lab.SyncLastSeen();
        Tell(Hats, 3);
        Game.TapButton(Pot);
        Host.Run(2);
        for (; taps > 0; taps--)
            Game.TapButton("Anywhere");
        Game.TapButton("Claim");
        CollectAndClose(2);
        Assert.Equal((MagicLabStateType.Claimed, false), (State.GetState(), Game.HasButton(Pot)));
    }

    [Fact]
    public void What_is_left_at_the_end_is_paid_together_and_the_pot_leaves()
    {
        StartWith(Stage(1, (Hats, 3)), Stage(2, (Hats, 5)), Stage(3, (Hats, 9)));
        Lab.SyncLastSeen();
        Tell(Hats, 5);
        Clock.Advance(Lab.GetEndDate() - Clock.UtcNow);
        Host.Run(2);
        Answer(Event("two", Stage(1, (Hats, 1)))); // has to wait until the player has looked
        Assert.Equal((MagicLabStateType.TimeIsUp, "one", true), (State.GetState(), Lab.GetEventId(), Game.HasButton("!")));
        Game.TapButton(Pot);
        Host.Run(12);
        int coins = Coins;
        Game.TapButton(CloseButton);
        Play("accept");
        Host.Run(3);
        Assert.Equal((coins + 6, MagicLabStateType.ClaimedAndTimeIsUp, false), (Coins, State.GetState(), Game.HasButton(Pot)));
    }

    /// <summary>Whether it ends before the player looks, while he does, or in the middle of the pouring.</summary>
    [Theory]
    [InlineData(false, -1)]
    [InlineData(true, -1)]
    [InlineData(true, 12)]
    [InlineData(false, 3)]
    [InlineData(false, 12)]
    public void After_the_end_the_kitchen_shows_what_was_finished(bool isSeen, double ends)
    {
        StartWith(Stage(1, (Hats, 3)), Stage(2, (Hats, 9), (Door, 1)));
        Lab.SyncLastSeen();
        Tell(Hats, 5);
        if (isSeen)
            Lab.SyncLastSeen();
        if (ends < 0)
            Clock.Advance(Lab.GetEndDate() - Clock.UtcNow);
        Game.TapButton(Pot);
        Host.Run(Math.Max(0, ends));
        if (ends > 0)
            Clock.Advance(Lab.GetEndDate() - Clock.UtcNow);
        Host.Run(14);
        Assert.Contains("Hats to collect: 3", Look(), StringComparison.Ordinal);
        Assert.DoesNotContain("Hats to collect: 9", Look(), StringComparison.Ordinal);
        Game.TapButton("Claim");
        CollectAndClose(2);
        Assert.Equal(MagicLabStateType.ClaimedAndTimeIsUp, State.GetState());
    }

    /// <summary>Nothing is poured for it: the player sees the first stage, which isn't done yet.</summary>
    [Fact]
    public void A_later_stage_that_is_finished_first_just_offers_its_chest()
    {
        StartWith(Stage(1, (Door, 3)), Stage(2, (Hats, 5)));
        Lab.SyncLastSeen();
        Tell(Hats, 5);
        Game.TapButton(Pot);
        Host.Run(1);
        Assert.True(Game.HasButton(CloseButton));
        Game.TapButton("Claim");
        CollectAndClose(4);
    }

    /// <summary>With a chest that waits, and without news from anybody.</summary>
    [Fact]
    public void A_kitchen_that_is_switched_off_leaves_home_in_peace()
    {
        StartWith(Stage(1, (Hats, 3)), Stage(2, (Hats, 9)));
        Lab.SyncLastSeen();
        GoHomeAsWinner();
        Host.Run(1);
        Assert.False(IsOpen);
        Tell(Hats, 3);
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.MagicLabConfigModel.IsEnabled = false;
        State.UpdateState();
        Assert.False(Game.HasButton(Pot));
        GoHomeAsWinner();
        Host.Run(1);
        Assert.False(IsOpen);
        Tell(Hats, 6);
        Assert.Equal(3, Run.Stages[1].MagicLabTaskModels[0].CurrentAmount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_chest_survives_the_game(bool isKilled)
    {
        StartWith(Stage(1, (Hats, 3)), Stage(2, (Hats, 5)), Stage(3, (Hats, 7)), Stage(4, (Hats, 9)));
        Lab.SyncLastSeen();
        int coins = Coins;
        (Action Act, int Paid, int Claimed)[] steps =
        [
            (() => Tell(Hats, 3), 0, 0),
            (() => Play("open lab\naccept"), 2, 1),
            (() => Tell(Hats, 4), 2, 1),
            (() => Clock.Advance(Lab.GetEndDate() - Clock.UtcNow), 2, 1),
            (() => Play("open lab\naccept"), 14, 3),
        ];
        LiveThrough(steps, step => step.Act(), step =>
        {
            Assert.Equal(coins + step.Paid, Coins);
            if (Lab.GetEventId() == "one")
                Assert.Equal(step.Claimed, Lab.GetClaimedChestCount());
        }, isKilled);
    }

    /// <summary>On the pot at home, on "Claim" and on what comes behind them.</summary>
    [Fact]
    public void Hasty_fingers_begin_one_visit()
    {
        StartWith(Stage(1, (Hats, 3)), Stage(2, (Hats, 9)));
        Lab.SyncLastSeen();
        Tell(Hats, 3);
        Lab.SyncLastSeen();
        int coins = Coins;
        for (int i = 0; i < 600; i++, Host.Step())
        {
            foreach (string button in (string[])[Pot, "Claim", "Collect"])
                if (ScreenSight.Find(button) is { } found)
                    Game.TryPress(found.Object);
            Assert.InRange(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<MagicLabPopUp>()).Count(), 0, 1);
        }

        Game.TapButton(CloseButton);
        Host.Run(1);
        Assert.Equal((coins + 2, false), (Coins, IsOpen));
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

    /// <summary>What can be seen in the kitchen, and where.</summary>
    private string Look()
    {
        var kitchen = World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<MagicLabPopUp>()).Single();
        return string.Join('\n', kitchen.Object.GetAllBelow<Renderer>()
            .Where(part => part is SpriteRenderer { Alpha: > 0, Sprite: not null } or TextRenderer { Text: not ['0', .., ':', _, _] })
            .Select(part => (Name: part is TextRenderer text ? text.Text : ((SpriteRenderer)part).Sprite!.Name, At: part.Transform.Position))
            .Select(part => $"{part.Name} {part.At.X:0.0} {part.At.Y:0.0}")
            .Order(StringComparer.Ordinal));
    }
}
