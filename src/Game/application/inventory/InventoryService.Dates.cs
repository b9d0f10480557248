namespace Modules.Contexts.Application.Inventory;

/// <summary>
/// Lives and limitless time are kept as dates, and clocks are set right, or wrong. Neither may cost a life, and neither may bring a year
/// without a lost one.
/// </summary>
public sealed partial class InventoryService
{
    private static readonly TimeSpan LongestUnseen = TimeSpan.FromMinutes(1);

    /// <summary>A clock that is ahead by less may be right again at the next start; what was paid for would be over too early.</summary>
    private static readonly TimeSpan LongestPutUpWith = TimeSpan.FromDays(1);

    private DateTime Now => clock.UtcNow;

    /// <summary>Full lives have no date, so that none is taken again.</summary>
    private DateTime LifeFillDate
    {
        get
        {
            if (Model.LifeFillDate == default)
                return default;
            var (now, seen) = (Now, Model.LifeFillDateSeenAt);
            if (seen > now)
                LifeFillDate = now + Shorter(Remaining(Model.LifeFillDate, seen), _lives.Latest(now) - now);
            else if (Model.LifeFillDate <= now)
                LifeFillDate = default;
            else if (Model.LifeFillDate > _lives.Latest(now))
                LifeFillDate = _lives.Latest(now);
            else if (now - seen > LongestUnseen)
                LifeFillDate = Model.LifeFillDate;
            return Model.LifeFillDate;
        }

        set
        {
            (Model.LifeFillDate, Model.LifeFillDateSeenAt) = (value, Now);
            Mark();
        }
    }

    public DateTime GetVisibleLimitlessCurrencyEndDateByType(CurrencyType type)
    {
        var end = Model.LimitlessCurrencyEndDateByType.GetValueOrDefault((int)type);
        var start = Model.LimitlessCurrencyStartDateByType.GetValueOrDefault((int)type);
        if (start - Now <= LongestPutUpWith)
            return end;
        end = Now + Remaining(end, start);
        SetLimitlessEndDate(type, end);
        return end;
    }

    private void SetLimitlessEndDate(CurrencyType type, DateTime end)
    {
        Model.LimitlessCurrencyEndDateByType[(int)type] = end;
        Model.LimitlessCurrencyStartDateByType[(int)type] = Now;
        Mark();
    }

    private static TimeSpan Remaining(DateTime end, DateTime now) => end > now ? Shorter(end - now, LongestLimitless) : TimeSpan.Zero;
}
