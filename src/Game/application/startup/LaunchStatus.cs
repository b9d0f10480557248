using Engine.Hosting;

namespace Modules.Contexts.Application.Startup;

public enum LaunchStatus
{
    FirstTime = 0,

    /// <summary>Installed anew by a player whose progress came back from the cloud.</summary>
    Reinstall = 1,

    Regular = 2,
}

public static class LaunchStatusDeterminer
{
    private const string Key = "LaucnStatusNumber"; // spelled so in every stored game

    public static LaunchStatus GetLaunchStatus() => (LaunchStatus)World.Current.Settings.GetInt(Key);

    public static void SetUserFirstDownloadCompleted() => Store(LaunchStatus.Regular);

    public static void SetUserHasRemoteData() => Store(LaunchStatus.Reinstall);

    private static void Store(LaunchStatus status) => World.Current.Settings.SetInt(Key, (int)status);
}
