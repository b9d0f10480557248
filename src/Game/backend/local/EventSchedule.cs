using System.Globalization;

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

    private EventWindow Run(long number)
    {
        var start = FirstStart + number * Period;
        return new EventWindow(string.Create(CultureInfo.InvariantCulture, $"{Name}-{number}"), start, start + Length);
    }
}
