using Engine.Hosting;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>
/// When all live events and offers run. Each weekday has its own that begins, so that a player never meets two new ones on one evening;
/// those that share a weekday take turns.
/// </summary>
public static class EventCalendar
{
    // A Monday, in the afternoon of Europe and the morning of America. Long ago, so that a clock that is wrong finds events too.
    private static readonly DateTime Monday = new(2024, 1, 1, 15, 0, 0, DateTimeKind.Utc);

    /// <summary>Each player's own begins with the first question and after each claim: <see cref="EventSchedule.OwnOf"/>.</summary>
    public static EventSchedule WeeklyCup { get; } = new("cup", Monday, Days(7), Days(7));

    /// <summary>In this time races can be joined, each of which is the player's own.</summary>
    public static EventSchedule RockHop { get; } = new("race", Monday + Days(1), Days(7), Days(4));

    public static EventSchedule MoonRide { get; } = new("moon", Monday + Days(2), Days(7), Days(5));

    /// <summary>Each player's own, like the cup.</summary>
    public static EventSchedule HatParade { get; } = new("hats", Monday + Days(3), Days(7), Days(7));

    public static EventSchedule KeyLane { get; } = new("keys", Monday + Days(4), Days(7), Days(3));

    public static EventSchedule PotionKitchen { get; } = new("lab", Monday + Days(5), Days(14), Days(10));

    public static EventSchedule SpecialOffer { get; } = new("special", Monday + Days(12), Days(14), Days(3));

    public static EventSchedule LuckyGate { get; } = new("gate", Monday + Days(6), Days(14), Days(4));

    public static EventSchedule QuietSiesta { get; } = new("siesta", Monday + Days(13), Days(28), Days(3));

    public static IReadOnlyList<EventSchedule> All { get; } =
        [WeeklyCup, RockHop, MoonRide, HatParade, KeyLane, PotionKitchen, SpecialOffer, LuckyGate, QuietSiesta];

    /// <summary>The missions of a day, from midnight to midnight where the player is.</summary>
    public static EventWindow DailyMissionsAt(DateTime now)
    {
        var today = TimeZoneInfo.ConvertTimeFromUtc(now, World.Current.Clock.Zone).Date;
        return new EventWindow($"daily-{today:yyyyMMdd}", Midnight(today), Midnight(today.AddDays(1)));
    }

    private static DateTime Midnight(DateTime day)
    {
        var zone = World.Current.Clock.Zone;
        while (zone.IsInvalidTime(day)) // in some countries summer time begins at midnight
            day = day.AddMinutes(30);
        return TimeZoneInfo.ConvertTimeToUtc(day, zone);
    }

    private static TimeSpan Days(int days) => TimeSpan.FromDays(days);
}
