using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class NotificationTests : GameRun
{
    private static readonly LocalNotificationSo Tea = new(77, "Tea is ready", "Come in NEWLINE and sit down. NEWLINE");

    private static NotificationService Notifications => ContextsContainer.Get<NotificationService>();

    protected override bool HasEvents => false;

    [Fact]
    public void A_reminder_shows_up_when_it_is_due_and_goes_by_itself()
    {
        Start(24);
        Notifications.SendNotification(Tea, 60);
        Notifications.SendNotification(Tea, 30); // takes the place of the first

        Host.Run(29);
        Assert.Empty(Reminders);
        Host.Run(5);
        Assert.Equal([Tea.Title, "Come in", "and sit down. NEWLINE"], Assert.Single(Reminders).GetAllBelow<Label>().Select(label => label.Text));
        Host.Run(40);
        Assert.Empty(Reminders);
    }

    [Fact]
    public void Nothing_slides_over_a_level_in_play()
    {
        Start(24);
        Game.TapButton("Level 24");
        Settle();
        Notifications.SendNotification(Tea, 1);
        Host.Run(5);
        Assert.Empty(Reminders);
        GoHomeAsWinner();
        Host.Run(5);
        Assert.Single(Reminders);
    }

    [Fact]
    public void A_reminder_covers_no_pop_up_and_no_counter_to_which_something_flies()
    {
        Start(24);
        Notifications.SendNotification(Tea, 1);
        using (new InputBlock())
            Host.Run(6);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(NoInternetConnectionPopUp) });
        Host.Run(6);
        Assert.Empty(Reminders);
        SignalBus.Get<ClosePopUpSignal>().Invoke();
        Host.Run(5);
        Assert.Single(Reminders);
    }

    [Fact]
    public void Nobody_is_reminded_of_lives_whose_counter_he_sees()
    {
        Start(24);
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, 1);
        Host.Run(2);
        Clock.Advance(TimeSpan.FromSeconds(Inventory.GetSecondsToFillOneLife() - 5));
        Assert.Contains("Your lives are full", World.Settings.GetText("NotificationSchedule"));
        for (int second = 0; second < 15; second++)
        {
            Host.Run(1);
            Assert.Empty(Reminders);
        }

        Assert.Equal(5, Lives);
        Assert.DoesNotContain("Your lives are full", World.Settings.GetText("NotificationSchedule"));
    }

    [Fact]
    public void A_touch_sends_a_reminder_away_and_reaches_nothing_below()
    {
        Start(24);
        Notifications.SendNotification(Tea, 1);
        Host.Run(5);
        Assert.Single(Reminders);
        Game.TapAt(((HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>()).HomeController.ProfilePlace.Transform.Position);
        Host.Run(0.1);
        Assert.Empty(Reminders);
        Assert.False(ContextsContainer.Get<IPopUpService>().IsAnyPopUpOpen);
    }

    [Fact]
    public void Nobody_is_called_back_who_is_there()
    {
        Start(24);
        for (int hour = 0; hour < 30; hour++)
        {
            Clock.Advance(TimeSpan.FromHours(1));
            Host.Run(5);
            Assert.Empty(Reminders);
        }
    }

    [Fact]
    public void Reminders_outlast_the_game_but_not_the_players_wish()
    {
        Start(24);
        Notifications.SendNotification(Tea, 60);
        Host.Run(0.1);
        Assert.Contains(Tea.Title, World.Settings.GetText("NotificationSchedule"));

        SignalBus.Get<NotificationPreferenceChangedSignal>().Invoke(false);
        Notifications.SendNotification(Tea, 60);
        Host.Run(0.1);
        Assert.False(Notifications.GetNotificationPreference());
        Assert.DoesNotContain(Tea.Title, World.Settings.GetText("NotificationSchedule"));
        Assert.Contains("false", World.Settings.GetText("NotificationModel"));
    }

    [Fact]
    public void What_fell_due_while_nobody_played_is_over()
    {
        World.Settings.SetText("NotificationSchedule", Json.Write(new NotificationSchedule
        {
            Pending = [new() { Id = 71, Title = "Yesterday", Due = Clock.UtcNow.AddDays(-1) },
                new() { Id = 72, Title = "Soon", Due = Clock.UtcNow.AddSeconds(10) }],
        }));
        Start(24);
        Host.Run(14);
        Assert.Equal("Soon", Assert.Single(Reminders).GetBelow<Label>()!.Text);
    }

    private GameObject[] Reminders => [.. World.Scenes.Loaded.SelectMany(scene => scene.Roots)
        .SelectMany(root => root.GetAllBelow<SortingGroup>()).Select(group => group.Object).Where(item => item.Name == "Reminder")];
}
