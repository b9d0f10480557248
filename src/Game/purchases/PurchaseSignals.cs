namespace Modules.Infrastructure;

/// <summary>A purchase ended; true when it succeeded.</summary>
public sealed class PurchaseCompletedSignal : Signal<bool>;

/// <summary>The in-app store finished its set-up.</summary>
public sealed class StoreInitializedSignal : Signal;
