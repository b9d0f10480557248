using System.Globalization;
using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>Counts for how long each poster was the chosen one, also while the game was closed.</summary>
public sealed class JourneyPosterTimeTracker
{
    private const string PosterKey = "timer_selected_poster_id";
    private const string BeginKey = "timer_selected_poster_time";

    public JourneyPosterTimeTracker(string posterId) => TryChangeTrackingState(posterId);

    private static Engine.Storage.Settings Settings => World.Current.Settings;

    /// <summary>Ends the time of the one before and begins that of this one.</summary>
    public void TryChangeTrackingState(string posterId)
    {
        var now = TimeProvider.UtcNow;
        if (Settings.GetText(PosterKey) is { Length: > 0 } before)
            Add(before, now - Begin(now));
        Settings.SetText(PosterKey, posterId);
        Settings.SetText(BeginKey, now.ToString(CultureInfo.InvariantCulture));
    }

    public string GetUsageTime(string posterId) => Total(posterId).TotalHours.ToString(CultureInfo.InvariantCulture);

    /// <summary>A time that can't be read, or lies ahead since the clock was put back, counts anew from now.</summary>
    private static DateTime Begin(DateTime now) =>
        DateTime.TryParse(Settings.GetText(BeginKey), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var begin)
            && begin < now
            ? begin
            : now;

    private static TimeSpan Total(string posterId) =>
        TimeSpan.TryParse(Settings.GetText(KeyOf(posterId)), CultureInfo.InvariantCulture, out var total) ? total : TimeSpan.Zero;

    private static void Add(string posterId, TimeSpan time) =>
        Settings.SetText(KeyOf(posterId), (Total(posterId) + time).ToString("c", CultureInfo.InvariantCulture));

    private static string KeyOf(string posterId) => "time_tracked_" + posterId;
}
