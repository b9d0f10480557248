using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>Open the pop-up named in the arguments.</summary>
public sealed class OpenPopUpSignal : Signal<PopUpArguments>;

/// <summary>Closes the top pop-up.</summary>
public sealed class ClosePopUpSignal : Signal;

/// <summary>Closes every open pop-up.</summary>
public sealed class CloseAllPopUpsSignal : Signal;

/// <summary>A pop-up as large as the window comes, or has left (false).</summary>
public sealed class ScreenIsCoveredSignal : Signal<bool>;

/// <summary>Show the loading spinner overlay.</summary>
public sealed class StartLoadingAnimationSignal : Signal;

/// <summary>Hide the loading spinner overlay.</summary>
public sealed class StopLoadingAnimationSignal : Signal;

/// <summary>A request failed for want of a connection; tell the player.</summary>
public sealed class ShowNoConnectionTextSignal : Signal;

/// <summary>Shows a short warning at a place in the world.</summary>
public sealed class ShowCustomWarningTextSignal : Signal<string, Vector3>;
