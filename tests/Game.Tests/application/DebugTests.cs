using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Debugging;
using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class DebugTests : GameRun
{
    private static List<DebugEntry> Entries => ContextsContainer.Get<GameFeatures>().Debug;

    [Theory]
    [InlineData("Lives", 3, 3)]
    [InlineData("Lives", 0, 0)]
    [InlineData("Lives", 7, 5)] // there are no more than five
    [InlineData("Lives", -1, 5)]
    [InlineData("Magnet", 2, 2)]
    [InlineData("Magnet", 90, 90)]
    [InlineData("Coins", 12, 12)]
    [InlineData("Current level", 30, 30)]
    public void Values_are_set_as_written(string label, int written, int expected)
    {
        Start(24);
        var number = (DebugNumber)Entries.Single(entry => entry.Label == label);
        number.Write(written);
        Assert.Equal(expected, number.Read());
    }

    [Fact]
    public void The_id_to_copy_is_not_the_secret_one()
    {
        Start(24);
        string? copied = null;
        World.Device.TextCopied += text => copied = text;
        Entries.Single(entry => entry.Label == "Copy the player's id").Run();
        Assert.Equal(UserIdService.PublicId, copied);
        Assert.NotEqual("", copied);
        Assert.DoesNotContain(World.Device.UniqueId, copied);
    }

    [Fact]
    public void The_panel_has_a_page_for_every_group()
    {
        Start(24);
        Entries.Add(new DebugEntry("A feature", "Sing", () => SignalBus.Get<OnlyForTests>().Invoke()));
        int songs = 0;
        SignalBus.Get<OnlyForTests>().Subscribe(() => songs++);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(DebugPopUp) });
        Game.TapButton("Back"); // from the first page to the last
        Game.TapButton("Do");
        Assert.Equal(1, songs);
    }

    [Fact]
    public void Before_its_first_event_the_moon_ride_has_nothing_to_show()
    {
        BuiltInBackend.Current.Suffer(BackendTrouble.NotAvailable, BuiltInBackend.Current.Addresses.BroomStreakEventInfoUrl);
        Start(24);
        Entries.FindAll(entry => entry.Group == "Moon Ride").ForEach(entry => entry.Run());
        Game.Run(1);
        Assert.False(ContextsContainer.Get<IPopUpService>().IsAnyPopUpOpen);
    }

    private sealed class OnlyForTests : Signal;
}
