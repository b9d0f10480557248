namespace Modules.Contexts.Application.Inventory;

/// <summary>
/// Lives as a date: spending one moves the moment at which they are full again further away, earning one brings it closer. It never lies
/// further ahead than all lives need, whatever clock it was taken from.
/// </summary>
public readonly record struct LifeClock(int MaxLives, TimeSpan RefillTime)
{
    public DateTime Latest(DateTime now) => now + MaxLives * RefillTime;

    public int LivesAt(DateTime now, DateTime fillDate, int extra = 0)
    {
        if (fillDate <= now)
            return MaxLives;
        long missing = ((fillDate - now).Ticks + RefillTime.Ticks - 1) / RefillTime.Ticks;
        return (int)Math.Clamp(MaxLives - missing + extra, 0, MaxLives);
    }

    /// <summary>Rounded up, so that a countdown never shows 0 while a life is still missing.</summary>
    public int SecondsToNextLife(DateTime now, DateTime fillDate) =>
        fillDate <= now ? 0 : (int)Math.Ceiling(TimeSpan.FromTicks(((fillDate - now).Ticks - 1) % RefillTime.Ticks + 1).TotalSeconds);

    public DateTime Spend(DateTime now, DateTime fillDate, int lives) => Change(now, fillDate, lives);

    public DateTime Earn(DateTime now, DateTime fillDate, int lives) => Change(now, fillDate, -lives);

    private DateTime Change(DateTime now, DateTime fillDate, int lost)
    {
        var missing = TimeSpan.FromTicks(Math.Clamp((fillDate - now).Ticks, 0, MaxLives * RefillTime.Ticks));
        return now + TimeSpan.FromTicks(Math.Clamp((missing + Math.Clamp(lost, -MaxLives, MaxLives) * RefillTime).Ticks, 0, MaxLives * RefillTime.Ticks));
    }
}
