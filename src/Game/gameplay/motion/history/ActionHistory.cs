using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Everything that happened on the board in play, oldest first. It begins empty with every board.</summary>
public sealed class ActionHistory : IDisposable
{
    private readonly List<GameAction> _userActions = [];
    private readonly HashSet<int> _matchedItems = [];
    private readonly ObjectPool<GameAction> _gameActionPool = new();

    /// <summary>An empty record for the caller to fill and record.</summary>
    public GameAction GetNewGameAction()
    {
        var action = _gameActionPool.Get();
        action.BoardItem = null;
        action.InstanceId = MovementId.None;
        action.BoardPosition = BoardPosition.Zero;
        action.BoardItems.Clear();
        action.InstanceIds.Clear();
        return action;
    }

    public void RecordGameAction(GameAction action)
    {
        _userActions.Add(action);
        SignalBus.Get<OnUserActionSignal>().Invoke(action);
    }

    /// <summary>The newest collect that was not undone yet. Matches and the other boosters end how far Undo reaches.</summary>
    public GameAction? GetLastUndoableAction()
    {
        _matchedItems.Clear();
        int undone = 0;
        for (int i = _userActions.Count - 1; i >= 0; i--)
        {
            var action = _userActions[i];
            switch (action.GameActionType)
            {
                case GameActionType.Match:
                    _matchedItems.UnionWith(action.InstanceIds);
                    continue;
                case GameActionType.UseUndo:
                    undone++;
                    continue;
                case GameActionType.UseSuperUndo or GameActionType.UseMagnet or GameActionType.UseShuffle or GameActionType.SpawnElevatorLayer:
                    return null;
                case GameActionType.CollectTile when _matchedItems.Contains(action.InstanceId) || action.BoardItem!.InstanceId != action.InstanceId:
                    continue;
                case GameActionType.CollectTileMatch when action.BoardItem!.InstanceId != action.InstanceId
                    || _matchedItems.Contains(action.InstanceId):
                    return null;
                case GameActionType.CollectTile or GameActionType.CollectTileMatch when undone-- == 0:
                    return action;
            }
        }

        return null;
    }

    /// <summary>A new board begins: cars of the last one can't come back.</summary>
    public void Clear()
    {
        foreach (var action in _userActions)
            action.OnRecycle();
        _userActions.Clear();
    }

    public void Dispose() => Clear();
}
