using Modules.Infrastructure;

namespace Modules.Contexts.Application.Sync;

/// <summary>
/// A service around one saved model. Changes are marked and written once, in the next late update; the cloud save reads and replaces
/// the model as a whole.
/// </summary>
public abstract class SavedService<TModel>(ISaveLoad<TModel> saveLoad, string syncName) : ILateUpdate, ISyncable, IDeletable
    where TModel : class, new()
{
    private readonly SavedModel<TModel> _saved = new(saveLoad);

    protected TModel Model => _saved.Value;

    public virtual void Initialize() => _saved.Load();

    public void LateFrameUpdate() => _saved.SaveIfMarked();

    public string GetSyncName() => syncName;

    public virtual string SerializeModelForSync() => _saved.ToText();

    public virtual void OverwriteModelFromSync(string data) => _saved.ReplaceFromText(data);

    public bool IsDataChangedSinceLastSave() => _saved.IsChangedSinceLastSync;

    public void DataSynced() => _saved.Synced();

    public void DeleteData() => _saved.Replace(new TModel());

    protected void Mark() => _saved.Mark();

    protected void SaveNow() => _saved.SaveNow();
}
