using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Player;

namespace Modules.Contexts.Application.Attribution;

/// <summary>Stands in for the service. Nobody can say where a player on a desktop came from, so it tells nothing by itself.</summary>
public sealed class LocalAttribution : IAttribution
{
    private Action<AdjustAttributionModel?>? _attributionChanged;

    public void Start(AdjustConfig config, Action<AdjustAttributionModel?> attributionChanged) => _attributionChanged = attributionChanged;

    /// <summary>As if the service had found out.</summary>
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
