using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend.Local;

/// <param name="Kind">Event, failure or attribution.</param>
public sealed record LocalReport(string Kind, string Name, IReadOnlyList<KeyValuePair<string, object>> Values);

/// <summary>
/// Where reports go that an outside service would get. Nothing leaves the machine, and nothing is kept, unless the setting "KeepReports"
/// is 1: then they are written to a file, one a line.
/// </summary>
public sealed class LocalReports
{
    private static readonly PerGame<LocalReports> PerGame = new(() => new LocalReports());

    public static LocalReports Current => PerGame.Value;

    /// <summary>Can be heard from before the game starts.</summary>
    public event Action<LocalReport>? Written;

    public void Write(LocalReport report)
    {
        Written?.Invoke(report);
        var world = World.Current;
        if (world.Settings.GetInt("KeepReports") != 1)
            return;
        var line = new { time = world.Clock.UtcNow, report.Kind, report.Name, values = new Dictionary<string, object>(report.Values) };
        LogFile.Append(world.Files.Services, "reports.jsonl", Json.Write(line));
    }
}
