using Modules.Contexts.Application.Inventory;

namespace Modules.Infrastructure;

/// <summary>An amount was set directly, not earned or spent.</summary>
public sealed class CurrencyAmountIsChangedSignal : Signal<CurrencyType, int>;

/// <summary>The end of a timed currency was set directly.</summary>
public sealed class CurrencyDateIsChangedSignal : Signal<CurrencyType, DateTime>;

/// <summary>The amount shown for a currency changed.</summary>
public sealed class VisibleCurrencyAmountIsChangedSignal : Signal<CurrencyType, int>;

/// <summary>The shown end time of a timed currency changed.</summary>
public sealed class VisibleCurrencyDateIsChangedSignal : Signal<CurrencyType, DateTime>;

/// <summary>A fly-to target of a currency's reward animation appeared.</summary>
public sealed class CurrencyRewardTargetActiveSignal : Signal<CurrencyType, CurrencyRewardTarget>;

/// <summary>Such a target went away.</summary>
public sealed class CurrencyRewardTargetDeactiveSignal : Signal<CurrencyType, CurrencyRewardTarget>;

/// <summary>A purchase ended; true when it succeeded.</summary>
public sealed class PurchaseCompletedSignal : Signal<bool>;

/// <summary>The in-app store finished its set-up.</summary>
public sealed class StoreInitializedSignal : Signal;

/// <summary>A rewarded ad became ready.</summary>
public sealed class OnRewardedAdReadySignal : Signal;

/// <summary>Whether the backend switched ads off for this player.</summary>
public sealed class AdsDisabledFromBackendSignal : Signal<bool>;

/// <summary>A rewarded ad doubled a won level's coins.</summary>
public sealed class Earned2XCoinFromLevelWinRewardedSignal : Signal;
