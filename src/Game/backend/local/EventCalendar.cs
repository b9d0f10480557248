namespace Modules.Contexts.Application.Backend.Local;

/// <summary>
/// When all live events and offers run. Each weekday has its own that begins, so that a player never meets two new ones on one evening;
/// those that share a weekday take turns.
/// </summary>
public static class EventCalendar
{
    // A Monday, in the afternoon of Europe and the morning of America. Long ago, so that a clock that is wrong finds events too.
    private static readonly DateTime Monday = new(2024, 1, 1, 15, 0, 0, DateTimeKind.Utc);

    /// <summary>New every day, without a gap.</summary>
    public static EventSchedule DailyMissions { get; } = new("daily", Monday.Date, Days(1), Days(1));

    /// <summary>One cup after the other.</summary>
    public static EventSchedule WeeklyCup { get; } = new("cup", Monday, Days(7), Days(7));

    public static EventSchedule RockHop { get; } = new("race", Monday + Days(1), Days(7), Days(4));

    public static EventSchedule MoonRide { get; } = new("moon", Monday + Days(2), Days(7), Days(5));

    /// <summary>One parade after the other.</summary>
    public static EventSchedule HatParade { get; } = new("hats", Monday + Days(3), Days(7), Days(7));

    public static EventSchedule KeyLane { get; } = new("keys", Monday + Days(4), Days(7), Days(3));

    public static EventSchedule PotionKitchen { get; } = new("lab", Monday + Days(5), Days(14), Days(10));

    public static EventSchedule SpecialOffer { get; } = new("special", Monday + Days(12), Days(14), Days(3));

    public static EventSchedule LuckyGate { get; } = new("gate", Monday + Days(6), Days(14), Days(4));

    public static EventSchedule QuietSiesta { get; } = new("siesta", Monday + Days(13), Days(28), Days(3));

    public static IReadOnlyList<EventSchedule> All { get; } =
        [DailyMissions, WeeklyCup, RockHop, MoonRide, HatParade, KeyLane, PotionKitchen, SpecialOffer, LuckyGate, QuietSiesta];

    private static TimeSpan Days(int days) => TimeSpan.FromDays(days);
}
