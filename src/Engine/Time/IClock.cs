namespace Engine.Time;

/// <summary>The one source of calendar time. Tests and the stage put a clock of their own here.</summary>
public interface IClock
{
    DateTime UtcNow { get; }
}

public sealed class SystemClock : IClock
{
    public DateTime UtcNow => DateTime.UtcNow;
}

/// <summary>Stands still until it is moved.</summary>
public sealed class ManualClock(DateTime? start = null) : IClock
{
    public DateTime UtcNow { get; set; } = start ?? new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public void Advance(TimeSpan time) => UtcNow += time;
}
