using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Application.Reward;

/// <summary>
/// A reward on the way to its counter. It is paid piece by piece as its icons land, and once, however the way ends: whoever cuts it short
/// lands the rest.
/// </summary>
public sealed class RewardInAir(InventoryService inventory, RewardModel reward)
{
    private int _amount = reward.IsDurationBased() ? 0 : reward.Amount;
    private TimeSpan _span = reward.TimeSpan;

    public RewardModel Reward { get; } = reward;

    public bool HasLanded => _amount <= 0 && _span == TimeSpan.Zero;

    public void Land(int share)
    {
        share = Math.Min(share, _amount);
        if (share <= 0)
            return;
        _amount -= share;
        inventory.ApplyPending(Reward.CurrencyType, share);
    }

    public void LandRest()
    {
        Land(_amount);
        if (_span == TimeSpan.Zero)
            return;
        var span = _span;
        _span = TimeSpan.Zero;
        inventory.ApplyPending(Reward.CurrencyType, span);
    }
}
