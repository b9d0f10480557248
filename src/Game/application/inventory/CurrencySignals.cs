using Modules.Contexts.Application.Inventory;

namespace Modules.Infrastructure;

/// <summary>An amount was set directly, not earned or spent.</summary>
public sealed class CurrencyAmountIsChangedSignal : Signal<CurrencyType, int>;

/// <summary>The amount shown for a currency changed.</summary>
public sealed class VisibleCurrencyAmountIsChangedSignal : Signal<CurrencyType, int>;

/// <summary>The shown end time of a timed currency changed.</summary>
public sealed class VisibleCurrencyDateIsChangedSignal : Signal<CurrencyType, DateTime>;

/// <summary>A fly-to target of a currency's reward animation appeared.</summary>
public sealed class CurrencyRewardTargetActiveSignal : Signal<CurrencyType, CurrencyRewardTarget>;

/// <summary>Such a target went away.</summary>
public sealed class CurrencyRewardTargetDeactiveSignal : Signal<CurrencyType, CurrencyRewardTarget>;
