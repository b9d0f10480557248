using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Tells who wants to put something on cells whether a car is still headed there, and calls when none is.</summary>
public sealed class TrafficDestinationController(LevelTrafficUpdateList updateList)
{
    private readonly List<TrafficDestinationListener> _destinationListeners = [];
    private readonly ObjectPool<TrafficDestinationListener> _listenerPool = new();

    public bool CheckAnyItemWillGoThatDestination(IReadOnlyList<Cell> destinationCells) =>
        IsDestination(updateList.GetCurrent(), destinationCells);

    public void RegisterListenerForBusyCells(IReadOnlyList<Cell> destinationCells, Action onCellFreeAction)
    {
        var listener = _listenerPool.Get();
        listener.DestinationCells.Clear();
        listener.DestinationCells.AddRange(destinationCells);
        listener.OnCellFreeAction = onCellFreeAction;
        _destinationListeners.Add(listener);
    }

    public void FrameUpdate()
    {
        for (int i = _destinationListeners.Count - 1; i >= 0; i--)
        {
            var listener = _destinationListeners[i];
            if (IsDestination(updateList.BoardItems, listener.DestinationCells))
                continue;
            // Out of the list first: the action may register the next one.
            _destinationListeners.RemoveAt(i);
            var action = listener.OnCellFreeAction;
            listener.OnCellFreeAction = null;
            listener.OnRecycle();
            action?.Invoke();
        }
    }

    public void Clear()
    {
        foreach (var listener in _destinationListeners)
            listener.OnRecycle();
        _destinationListeners.Clear();
    }

    private static bool IsDestination(IReadOnlyList<MovingItem> movingItems, IReadOnlyList<Cell> cells)
    {
        for (int i = 0; i < movingItems.Count; i++)
        {
            var motion = movingItems[i].Motion;
            if (motion.MotionState == MotionState.Arrived)
                continue;
            var path = motion.GetPath();
            for (int node = motion.MovementIndex; node < path.Count; node++)
                for (int cell = 0; cell < cells.Count; cell++)
                    if (path[node] == cells[cell].PathProperties)
                        return true;
        }

        return false;
    }
}

public sealed class TrafficDestinationListener : PoolableObject<TrafficDestinationListener>
{
    public List<Cell> DestinationCells { get; } = [];

    public Action? OnCellFreeAction { get; set; }
}
