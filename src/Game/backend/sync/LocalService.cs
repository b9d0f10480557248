using Modules.Infrastructure;

namespace Modules.Contexts.Application.Sync;

/// <summary>A service around one model that is saved on this device. Changes are marked and written once, in the next late update.</summary>
public abstract class LocalService<TModel>(ISaveLoad<TModel> saveLoad) : ILateUpdate, IDeletable
    where TModel : class, new()
{
    private bool _isMarked;

    protected TModel Model { get; set; } = new();

    public virtual void Initialize()
    {
        LateFrameUpdate(); // after a restart the last changes are not saved yet
        Model = saveLoad.Load();
    }

    public void LateFrameUpdate()
    {
        if (_isMarked)
            SaveNow();
    }

    public virtual void DeleteData()
    {
        Model = new TModel();
        SaveNow();
    }

    /// <summary>Call it after each change of the model.</summary>
    protected void Mark()
    {
        _isMarked = true;
        OnMarked();
    }

    protected void SaveNow()
    {
        _isMarked = false;
        saveLoad.Save(Model);
    }

    protected virtual void OnMarked()
    {
    }
}
