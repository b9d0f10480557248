namespace Modules.Infrastructure;

/// <summary>Times left, as players read them.</summary>
public static class TimeFormatter
{
    private const string Finished = "Finished";

    /// <summary>The two largest units: "1d 2h", "3h 5m", and below an hour "01:15".</summary>
    public static string FormatDigitalWatchDuration(int seconds)
    {
        if (seconds <= 0)
            return Finished;
        var time = TimeSpan.FromSeconds(seconds);
        if (time.Days > 0)
            return $"{time.Days}d {time.Hours}h";
        return time.Hours > 0 ? $"{time.Hours}h {time.Minutes}m" : $"{time.Minutes:00}:{time.Seconds:00}";
    }

    public static string FormatDigitalWatchDuration(TimeSpan duration) => FormatDigitalWatchDuration((int)duration.TotalSeconds);

    /// <summary>As a stopwatch shows it: "26:05:09".</summary>
    public static string FormatDuration(TimeSpan duration) =>
        duration <= TimeSpan.Zero ? Finished : $"{(int)duration.TotalHours:00}:{duration.Minutes:00}:{duration.Seconds:00}";

    /// <summary>Every unit that is not zero: "1d 5m", "2h 30sec".</summary>
    public static string ShortFormat(TimeSpan duration)
    {
        if (duration <= TimeSpan.Zero)
            return Finished;
        string parts = (duration.Days > 0 ? $"{duration.Days}d " : "")
            + (duration.Hours > 0 ? $"{duration.Hours}h " : "")
            + (duration.Minutes > 0 ? $"{duration.Minutes}m " : "");
        return duration.Seconds == 0 && parts != "" ? parts.Trim() : $"{parts}{duration.Seconds}sec";
    }
}
