using System.Numerics;
using Modules.Contexts.Home.Tooltips;

namespace Modules.Infrastructure;

/// <summary>Open the pop-up named in the arguments.</summary>
public sealed class OpenPopUpSignal : Signal<PopUpArguments>;

/// <summary>Closes the top pop-up.</summary>
public sealed class ClosePopUpSignal : Signal;

/// <summary>Closes the top pop-up and says how.</summary>
public sealed class ClosePopUpSignalWithArguments : Signal<ClosePopUpArguments>;

/// <summary>Closes every open pop-up.</summary>
public sealed class CloseAllPopUpsSignal : Signal;

/// <summary>Show the loading spinner overlay.</summary>
public sealed class StartLoadingAnimationSignal : Signal;

/// <summary>Hide the loading spinner overlay.</summary>
public sealed class StopLoadingAnimationSignal : Signal;

/// <summary>Shows the overlay of a running purchase.</summary>
public sealed class StartIAPLoadingAnimationSignal : Signal;

/// <summary>Hides the overlay of a running purchase.</summary>
public sealed class StopIAPLoadingAnimationSignal : Signal;

/// <summary>A request failed for want of a connection; tell the player.</summary>
public sealed class ShowNoConnectionTextSignal : Signal;

/// <summary>Shows a short warning at a place in the world.</summary>
public sealed class ShowCustomWarningTextSignal : Signal<string, Vector3>;

/// <summary>An interstitial ad is about to show; show the ad overlay.</summary>
public sealed class LoadingInterSignal : Signal;

/// <summary>The interstitial closed; hide the overlay.</summary>
public sealed class ClosedInterSignal : Signal;

/// <summary>Open the home tooltip bubble with this model.</summary>
public sealed class OpenToolBarSignal : Signal<ToolbarModel>;
