using Engine.Scenes;
using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Home.Screen;

/// <summary>Where each currency lands at home. What has no counter there, such as boosters, goes to the play button.</summary>
public sealed class HomeCurrencyRewardTargetContainer : Component, ICurrencyRewardTargets
{
    /// <summary>The first one of a currency counts.</summary>
    public required IReadOnlyList<CurrencyRewardTarget> Counters { get; init; }

    public required CurrencyRewardTarget Others { get; init; }

    public CurrencyRewardTarget GetCurrencyRewardTarget(CurrencyType currencyType) =>
        Counters.FirstOrDefault(target => target.CurrencyType == currencyType) ?? Others;
}
