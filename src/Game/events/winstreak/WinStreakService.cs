using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WinStreak;

public interface IWinStreakService : IRestartableService
{
    bool HasWinStreak();
}

public sealed class WinStreakModel
{
    [Bounds(0, 100_000)]
    public int CurrentWinStreak { get; set; }
}

/// <summary>Whether a loss would end a row of wins. Nobody counts them yet, so only a saved game that knows of one says yes.</summary>
public sealed class WinStreakService(ISaveLoad<WinStreakModel> saveLoad)
    : SavedService<WinStreakModel>(saveLoad, "WinStreakModel"), IWinStreakService
{
    public bool HasWinStreak() => Model.CurrentWinStreak > 0;

    /// <summary>Older copies hold a mere true or false, which says nothing.</summary>
    public override void OverwriteModelFromSync(string data)
    {
        if (data is not ("true" or "false"))
            base.OverwriteModelFromSync(data);
    }
}
