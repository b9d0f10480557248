namespace Modules.Contexts.GamePlay.Board;

/// <summary>Locked while anybody holds it. Who locks twice unlocks twice.</summary>
public sealed class CellLocker
{
    private readonly List<object> _owners = [];

    public void Lock(object owner) => _owners.Add(owner);

    public void UnLock(object owner) => _owners.Remove(owner);

    public bool IsLocked() => _owners.Count > 0;

    public bool IsLockedBy(object owner) => _owners.Contains(owner);

    public bool IsLockedOnlyBy(object owner) => _owners.Count == 1 && _owners[0] == owner;

    public void Initialize() => _owners.Clear();

    public void Dispose() => _owners.Clear();
}
