using Engine.Animation;
using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// A reward on the way to its counter. It is paid piece by piece as its icons land, and once, however the way ends: whoever cuts it short
/// lands the rest. What the player has got already, because it was paid before it could be shown, brings nothing more.
/// </summary>
public sealed class RewardInAir(InventoryService inventory, RewardModel reward)
{
    private int _amount = reward.IsDurationBased() ? 0 : reward.Amount;
    private TimeSpan _span = reward.TimeSpan;

    public RewardModel Reward { get; } = reward;

    /// <summary>None before its icons leave.</summary>
    public Tween? Flight { get; set; }

    public bool HasLanded => _amount <= 0 && _span == TimeSpan.Zero;

    public void Land(int share)
    {
        share = Math.Min(share, _amount);
        if (share <= 0)
            return;
        _amount -= share;
        if (Math.Min(share, inventory.GetPendingCurrencyAmountByType(Reward.CurrencyType)) is var owed and > 0)
            inventory.ApplyPending(Reward.CurrencyType, owed);
    }

    public void LandRest()
    {
        Land(_amount);
        if (_span == TimeSpan.Zero)
            return;
        var pending = inventory.GetPendingLimitlessCurrencyByType(Reward.CurrencyType);
        var owed = _span < pending ? _span : pending;
        _span = TimeSpan.Zero;
        if (owed > TimeSpan.Zero)
            inventory.ApplyPending(Reward.CurrencyType, owed);
    }
}
