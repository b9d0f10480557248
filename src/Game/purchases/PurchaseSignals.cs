namespace Modules.Infrastructure;

/// <summary>A purchase ended; true when it succeeded.</summary>
public sealed class PurchaseCompletedSignal : Signal<bool>;

/// <summary>The in-app store finished its set-up.</summary>
public sealed class StoreInitializedSignal : Signal;

/// <summary>Shows the overlay of a running purchase.</summary>
public sealed class StartIAPLoadingAnimationSignal : Signal;

/// <summary>Hides the overlay of a running purchase.</summary>
public sealed class StopIAPLoadingAnimationSignal : Signal;
