namespace Modules.Infrastructure;

/// <summary>A rewarded ad became ready.</summary>
public sealed class OnRewardedAdReadySignal : Signal;

/// <summary>Whether the backend switched ads off for this player.</summary>
public sealed class AdsDisabledFromBackendSignal : Signal<bool>;

/// <summary>An interstitial ad is about to show; show the ad overlay.</summary>
public sealed class LoadingInterSignal : Signal;

/// <summary>The interstitial closed; hide the overlay.</summary>
public sealed class ClosedInterSignal : Signal;
