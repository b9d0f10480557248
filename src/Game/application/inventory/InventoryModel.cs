using Modules.Infrastructure;

namespace Modules.Contexts.Application.Inventory;

/// <summary>What the player owns, by currency number.</summary>
public sealed class InventoryModel
{
    public const int MostOfAnything = 1_000_000_000;

    [Bounds(0, MostOfAnything)]
    public Dictionary<int, int> CurrencyAmountByType { get; set; } = [];

    /// <summary>Granted, but still on the way to its counter.</summary>
    [Bounds(0, MostOfAnything)]
    public Dictionary<int, int> PendingCurrencyAmountByType { get; set; } = [];

    public Dictionary<int, DateTime> LimitlessCurrencyEndDateByType { get; set; } = [];

    /// <summary>When the limitless time that ends there was earned. It can't last longer than it did then.</summary>
    public Dictionary<int, DateTime> LimitlessCurrencyStartDateByType { get; set; } = [];

    /// <summary>When the clock was first seen days before that; from then on the time counts until the clock is right again.</summary>
    public Dictionary<int, DateTime> LimitlessCurrencySetBackDateByType { get; set; } = [];

    public Dictionary<int, TimeSpan> PendingLimitlessCurrencyByType { get; set; } = [];

    /// <summary>When lives will be full again. Lives are never stored as a number.</summary>
    public DateTime LifeFillDate { get; set; }

    /// <summary>When somebody last looked, up to a minute ago. No life is missing longer than it was then.</summary>
    public DateTime LifeFillDateSeenAt { get; set; }

    public bool UsedPlayOnForFree { get; set; }
}
