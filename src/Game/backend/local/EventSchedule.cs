using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>One run of a live event. Times in answers are seconds since 1970.</summary>
public sealed record EventWindow(string Id, DateTime Start, DateTime End)
{
    public long StartTime => new DateTimeOffset(Start).ToUnixTimeSeconds();

    public long FinishTime => new DateTimeOffset(End).ToUnixTimeSeconds();

    public bool Has(DateTime time) => time >= Start && time < End;
}

/// <summary>When a live event runs: from its first start on, once every period. The clock alone decides, so nothing has to be stored.</summary>
public sealed record EventSchedule(string Name, DateTime FirstStart, TimeSpan Period, TimeSpan Length)
{
    /// <summary>The run of this moment; none in a pause between two.</summary>
    public EventWindow? At(DateTime now) => Latest(now) is { } latest && latest.Has(now) ? latest : null;

    /// <summary>The run that began last, over or not.</summary>
    public EventWindow? Latest(DateTime now) => now < FirstStart ? null : Run((now - FirstStart).Ticks / Period.Ticks);

    /// <summary>The run that begins next.</summary>
    public EventWindow Next(DateTime now) => now < FirstStart ? Run(0) : Run((now - FirstStart).Ticks / Period.Ticks + 1);

    /// <summary>The run of an id that the game remembers; none when it isn't one of this event.</summary>
    public EventWindow? Find(string id) =>
        id.StartsWith(Name + "-", StringComparison.Ordinal)
        && int.TryParse(id.AsSpan(Name.Length + 1), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? Run(number)
            : null;

    /// <summary>
    /// The run of this player alone, as long as the others: it begins when he first asks, and is answered until <see cref="ClaimOwn"/>,
    /// however long ago it ended.
    /// </summary>
    public EventWindow OwnOf(BackendPlayer player, DateTime now)
    {
        if (!player.Notes.TryGetValue(Name, out var start) || WasClockAhead(BegunAt(start), now))
            player.Notes[Name] = start = new DateTimeOffset(now).ToUnixTimeSeconds();
        var begun = BegunAt(start);
        return new EventWindow($"{Name}-{(long)start}", begun, begun + Length);
    }

    /// <summary>The player has claimed: if his run is over, the next one begins. It tells which one runs now.</summary>
    public EventWindow ClaimOwn(BackendPlayer player, DateTime now)
    {
        if (OwnOf(player, now).End <= now)
            player.Notes.Remove(Name);
        return OwnOf(player, now);
    }

    private static DateTime BegunAt(JToken start) => DateTimeOffset.FromUnixTimeSeconds((long)start).UtcDateTime;

    /// <summary>
    /// A run that begins next year would end then, too. One that is less than its own length ahead stays, with all that the player has in it;
    /// and a clock from before all events is wrong itself.
    /// </summary>
    private bool WasClockAhead(DateTime begun, DateTime now) => now >= FirstStart && begun - now > Length;

    private EventWindow Run(long number)
    {
        var start = FirstStart + number * Period;
        return new EventWindow(string.Create(CultureInfo.InvariantCulture, $"{Name}-{number}"), start, start + Length);
    }
}
