namespace Modules.Contexts.GamePlay.Board;

/// <summary>Calls only its first subscriber. Spawners that feed one cell take turns: who has run empty leaves, and the next is first.</summary>
public sealed class CellSequentialEvent
{
    private readonly List<Action> _subscribers = [];

    public void Subscribe(Action callback) => _subscribers.Add(callback);

    public void Unsubscribe(Action callback) => _subscribers.Remove(callback);

    public void Invoke()
    {
        if (_subscribers.Count > 0)
            _subscribers[0]();
    }

    public void Dispose() => _subscribers.Clear();
}
