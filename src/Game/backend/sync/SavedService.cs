using Modules.Infrastructure;

namespace Modules.Contexts.Application.Sync;

/// <summary>A service whose saved model the cloud save reads and replaces as a whole.</summary>
public abstract class SavedService<TModel>(ISaveLoad<TModel> saveLoad, string syncName) : SavedService<TModel, TModel>(saveLoad, syncName)
    where TModel : class, new()
{
    protected sealed override TModel SyncedPart
    {
        get => Model;
        set => Model = value;
    }
}

/// <summary>A service whose saved model goes into the cloud save in part: the rest belongs to this device.</summary>
public abstract class SavedService<TModel, TSynced>(ISaveLoad<TModel> saveLoad, string syncName) : LocalService<TModel>(saveLoad), ISyncable
    where TModel : class, new()
    where TSynced : class, new()
{
    // True until the first upload, so that a fresh start is always uploaded once.
    private bool _isChangedSinceLastSync = true;

    protected abstract TSynced SyncedPart { get; set; }

    public string GetSyncName() => syncName;

    public string SerializeModelForSync() => Json.Write(SyncedPart);

    public virtual void OverwriteModelFromSync(string data)
    {
        SyncedPart = Json.Read<TSynced>(data) ?? new TSynced();
        SaveNow();
    }

    public bool IsDataChangedSinceLastSave() => _isChangedSinceLastSync;

    public void DataSynced() => _isChangedSinceLastSync = false;

    protected sealed override void OnMarked() => _isChangedSinceLastSync = true;
}
