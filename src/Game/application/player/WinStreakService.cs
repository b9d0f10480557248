using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Player;

public interface IWinStreakService : IRestartableService
{
    bool HasWinStreak();
}

public sealed class WinStreakModel
{
    public int CurrentWinStreak { get; set; }
}

/// <summary>Whether a loss would end a row of wins.</summary>
public sealed class WinStreakService(ISaveLoad<WinStreakModel> saveLoad) : IWinStreakService, ILateUpdate, ISyncable, IDeletable
{
    private readonly SavedModel<WinStreakModel> _saved = new(saveLoad);

    public bool HasWinStreak() => _saved.Value.CurrentWinStreak > 0;

    public void Initialize() => _saved.Load();

    public void LateFrameUpdate() => _saved.SaveIfMarked();

    public string GetSyncName() => "WinStreakModel";

    public string SerializeModelForSync() => _saved.ToText();

    public void OverwriteModelFromSync(string data) => _saved.ReplaceFromText(data);

    public bool IsDataChangedSinceLastSave() => _saved.IsChangedSinceLastSync;

    public void DataSynced() => _saved.Synced();

    public void DeleteData() => _saved.Replace(new WinStreakModel());
}
