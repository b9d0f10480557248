namespace Modules.Infrastructure;

/// <summary>
/// A service's saved model: changes are marked and written once, in the next late update. It also remembers whether the cloud
/// save has seen the latest change.
/// </summary>
public sealed class SavedModel<T>(ISaveLoad<T> saveLoad)
    where T : class, new()
{
    private bool _isMarked;

    public T Value { get; private set; } = new();

    /// <summary>True until the first upload, so that a fresh start is always uploaded once.</summary>
    public bool IsChangedSinceLastSync { get; private set; } = true;

    public void Load() => Value = saveLoad.Load();

    public void Mark()
    {
        _isMarked = true;
        IsChangedSinceLastSync = true;
    }

    public void SaveIfMarked()
    {
        if (!_isMarked)
            return;
        _isMarked = false;
        saveLoad.Save(Value);
    }

    public void SaveNow()
    {
        _isMarked = false;
        saveLoad.Save(Value);
    }

    public void Replace(T value)
    {
        Value = value;
        SaveNow();
    }

    public string ToText() => Json.Write(Value);

    public void ReplaceFromText(string text) => Replace(Json.Read<T>(text) ?? new T());

    public void Synced() => IsChangedSinceLastSync = false;
}
