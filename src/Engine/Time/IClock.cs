namespace Engine.Time;

/// <summary>The one source of calendar time. Tests and the stage put a clock of their own here.</summary>
public interface IClock
{
    DateTime UtcNow { get; }

    /// <summary>Where the player is: it says when a day begins.</summary>
    TimeZoneInfo Zone { get; }
}

public sealed class SystemClock : IClock
{
#pragma warning disable RS0030 // the one place where real time comes in
    public DateTime UtcNow => DateTime.UtcNow;
#pragma warning restore RS0030

    public TimeZoneInfo Zone => TimeZoneInfo.Local;
}

/// <summary>Stands still until it is moved.</summary>
public sealed class ManualClock(DateTime? start = null) : IClock
{
    public DateTime UtcNow { get; set; } = start ?? new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public void Advance(TimeSpan time) => UtcNow += time;
}
