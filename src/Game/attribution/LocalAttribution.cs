using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Player;

namespace Modules.Contexts.Application.Attribution;

/// <summary>Stands in for the service, and answers at each start as that does. Nobody can say where a player on a desktop came from.</summary>
public sealed class LocalAttribution : IAttribution
{
    private const string Name = "Local";

    private Action<AdjustAttributionModel?>? _attributionChanged;

    public void Start(AdjustConfig config, Action<AdjustAttributionModel?> attributionChanged)
    {
        _attributionChanged = attributionChanged;
        Answer(new AdjustAttributionModel { TrackerName = Name, Network = Name });
    }

    /// <summary>As if the service had found out more.</summary>
    public void Answer(AdjustAttributionModel? attribution) => _attributionChanged?.Invoke(attribution);

    public void TrackEvent(string token) => Write(token);

    public void TrackRevenue(string token, decimal price, string isoCurrencyCode) =>
        Write(token, new("revenue", price), new("currency", isoCurrencyCode));

    public void TrackAdRevenue(string source, AdInfo ad) => Write(
        source,
        new("revenue", ad.Revenue),
        new("currency", "USD"),
        new("network", ad.NetworkName ?? ""),
        new("unit", ad.AdUnitId),
        new("placement", ad.Placement ?? ""));

    private static void Write(string name, params KeyValuePair<string, object>[] values) =>
        LocalReports.Current.Write(new LocalReport("attribution", name, values));
}
