namespace Modules.Contexts.Application.Notification;

/// <summary>What one reminder says. One id has at most one pending reminder.</summary>
/// <param name="Message">" NEWLINE " begins a new line.</param>
/// <param name="CallsBack">Only for somebody who is away.</param>
public sealed record LocalNotificationSo(int Id, string Title, string Message, bool CallsBack = false);

/// <summary>All that the game reminds of.</summary>
public sealed class LocalNotifications
{
    public LocalNotificationSo DayOneReturn { get; init; } = new(1, "Still napping", "The cars on the square wait for you.", CallsBack: true);

    public LocalNotificationSo Lives { get; init; } = new(2, "Your lives are full", "The cars are ready when you are.");

    public LocalNotificationSo StreakTournamentEnd { get; init; } = new(3, "The Hat Parade is over", "See where you ended up.");

    public LocalNotificationSo WeeklyTournamentEnd { get; init; } = new(4, "The Weekly Cup is over", "See where you ended up.");

    public LocalNotificationSo CanyonRoadStartedAfterLose { get; init; } = new(5, "A new race begins", "Your place at the start is free.");

    public LocalNotificationSo CanyonRoadStartedAfterWin { get; init; } = new(6, "A new race begins", "The others want to catch you.");
}
