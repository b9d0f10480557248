namespace Modules.Contexts.Application.Inventory;

/// <summary>
/// Lives and limitless time are kept as dates, and clocks are set right, or wrong. Neither may cost a life, and neither may bring a year
/// without a lost one.
/// </summary>
public sealed partial class InventoryService
{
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
            else
                See(now);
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
        // The dates stay: the clock may only have been wrong for a while.
        if (!Model.LimitlessCurrencySetBackDateByType.TryGetValue((int)type, out var setBack) || setBack > Now)
        {
            Model.LimitlessCurrencySetBackDateByType[(int)type] = setBack = Now;
            Mark();
        }

        return setBack + Remaining(end, start);
    }

    /// <summary>Known to the second while the game runs, and saved once a minute.</summary>
    private void See(DateTime now)
    {
        if (now.Minute != Model.LifeFillDateSeenAt.Minute)
            Mark();
        Model.LifeFillDateSeenAt = now;
    }

    private void SetLimitlessEndDate(CurrencyType type, DateTime end)
    {
        Model.LimitlessCurrencyEndDateByType[(int)type] = end;
        Model.LimitlessCurrencyStartDateByType[(int)type] = Now;
        Model.LimitlessCurrencySetBackDateByType.Remove((int)type);
        Mark();
    }

    private static TimeSpan Remaining(DateTime end, DateTime now) => end > now ? Shorter(end - now, LongestLimitless) : TimeSpan.Zero;
}
