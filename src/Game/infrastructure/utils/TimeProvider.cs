using Engine.Hosting;

namespace Modules.Infrastructure;

/// <summary>The device's clock.</summary>
public static class TimeProvider
{
    public static DateTime UtcNow => World.Current.Clock.UtcNow;

    public static DateTime Now => TimeZoneInfo.ConvertTimeFromUtc(UtcNow, World.Current.Clock.Zone);
}
