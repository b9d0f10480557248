namespace Modules.Contexts.Application.Inventory;

/// <summary>Lives as a date: spending one moves the moment at which they are full again further away, earning one brings it closer.</summary>
public readonly record struct LifeClock(int MaxLives, TimeSpan RefillTime)
{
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

    public DateTime Spend(DateTime now, DateTime fillDate, int lives) => Later(now, fillDate) + lives * RefillTime;

    public DateTime Earn(DateTime now, DateTime fillDate, int lives) => Later(now, Later(now, fillDate) - lives * RefillTime);

    private static DateTime Later(DateTime a, DateTime b) => a > b ? a : b;
}
