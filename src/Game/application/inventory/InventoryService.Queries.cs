namespace Modules.Contexts.Application.Inventory;

public sealed partial class InventoryService
{
    public int GetVisibleCurrencyAmountByType(CurrencyType type) =>
        type == CurrencyType.Life ? _lives.LivesAt(Now, LifeFillDate) : StoredAmount(type);

    public int GetCurrencyAmountByTypeIncludingPending(CurrencyType type)
    {
        int pending = GetPendingCurrencyAmountByType(type);
        return type == CurrencyType.Life ? _lives.LivesAt(Now, LifeFillDate, pending) : StoredAmount(type) + pending;
    }

    public int GetPendingCurrencyAmountByType(CurrencyType type) => Model.PendingCurrencyAmountByType.GetValueOrDefault((int)type);

    public TimeSpan GetPendingLimitlessCurrencyByType(CurrencyType type) =>
        Shorter(Model.PendingLimitlessCurrencyByType.GetValueOrDefault((int)type), LongestLimitless);

    /// <summary>Means something only while lives are not full.</summary>
    public int GetSecondsToFillOneLife() => _lives.SecondsToNextLife(Now, LifeFillDate);

    public bool HasVisibleLimitlessCurrencyByType(CurrencyType type) =>
        CanHasLimitlessCurrencyByType(type) && GetVisibleLimitlessCurrencyEndDateByType(type) >= Now;

    public DateTime GetLimitlessCurrencyEndDateByTypeIncludingPending(CurrencyType type) =>
        Later(GetVisibleLimitlessCurrencyEndDateByType(type), GetPendingLimitlessCurrencyByType(type));

    public bool HasLimitlessCurrencyByTypeIncludingPending(CurrencyType type) =>
        GetVisibleLimitlessCurrencyEndDateByType(type) > Now || GetPendingLimitlessCurrencyByType(type) > TimeSpan.Zero;

    public bool DoesEnoughVisibleCurrency(CurrencyType type, int amount) =>
        HasVisibleLimitlessCurrencyByType(type) || GetVisibleCurrencyAmountByType(type) >= amount;

    public bool HasFreePlayOn() => _economy.IsFirstPlayOnFree && !Model.UsedPlayOnForFree;

    public bool CanHasLimitlessCurrencyByType(CurrencyType type) => type == CurrencyType.Life;

    public long GetTimeStamp() => new DateTimeOffset(Now).ToUnixTimeSeconds();

    private int StoredAmount(CurrencyType type) => Model.CurrencyAmountByType.GetValueOrDefault((int)type);
}
