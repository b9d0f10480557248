using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Player;

namespace Modules.Contexts.Application.Attribution;

/// <summary>The service that knows where players came from, and is told what became of them.</summary>
public interface IAttribution
{
    /// <param name="attributionChanged">Hears what is known by now, if anything, and each change; on any thread.</param>
    void Start(AdjustConfig config, Action<AdjustAttributionModel?> attributionChanged);

    void TrackEvent(string token);

    /// <summary>The player has paid this much.</summary>
    void TrackRevenue(string token, decimal price, string isoCurrencyCode);

    /// <param name="source">Who sold the ad.</param>
    void TrackAdRevenue(string source, AdInfo ad);
}

/// <summary>How the service is started. The ids are those of this build.</summary>
public sealed record AdjustConfig
{
    public const string InterstitialToken = "inters";
    public const string RewardedToken = "reward";

    public string AppToken { get; init; } = "wexmoorlocal";

    public string FacebookAppId { get; init; } = "000000000000000";

    public bool IsPreinstallTrackingEnabled { get; init; } = true;

    public bool IsSendingInBackgroundEnabled { get; init; }

    public bool IsDeferredDeeplinkOpeningEnabled { get; init; } = true;

    public bool IsLinkMeEnabled { get; init; }

    public bool IsAdServicesEnabled { get; init; } = true;

    public bool IsIdfaReadingEnabled { get; init; } = true;

    public bool IsSkanAttributionEnabled { get; init; } = true;
}
