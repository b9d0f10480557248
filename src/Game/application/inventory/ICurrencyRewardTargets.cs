namespace Modules.Contexts.Application.Inventory;

/// <summary>Knows where a screen lets each currency land.</summary>
public interface ICurrencyRewardTargets
{
    CurrencyRewardTarget GetCurrencyRewardTarget(CurrencyType currencyType);
}
