using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

public readonly record struct MovingItem(int MoveOrder, IBoardItem BoardItem, BoardItemMoveComponent Motion);

/// <summary>
/// The moving cars, the oldest move first. Moves start and end while the frame runs over them, so it runs over a copy and sees every
/// change a frame later.
/// </summary>
public sealed class LevelTrafficUpdateList
{
    private readonly List<MovingItem> _boardItemsLateUpdate = [];
    private readonly List<MovingItem> _boardItems = [];
    private readonly List<MovingItem> _boardItemsCustomUpdate = [];
    private bool _listChanged;
    private bool _customUpdateListChanged;

    public int PendingCount => _boardItemsLateUpdate.Count;

    /// <summary>What this frame moves.</summary>
    public IReadOnlyList<MovingItem> BoardItems => _boardItems;

    public void Add(int moveOrder, IBoardItem boardItem, BoardItemMoveComponent motion)
    {
        _boardItemsLateUpdate.Add(new MovingItem(moveOrder, boardItem, motion));
        Changed();
    }

    public void Remove(int moveOrder)
    {
        for (int i = _boardItemsLateUpdate.Count - 1; i >= 0; i--)
            if (_boardItemsLateUpdate[i].MoveOrder == moveOrder)
                _boardItemsLateUpdate.RemoveAt(i);
        Changed();
    }

    public void Clear()
    {
        _boardItemsLateUpdate.Clear();
        Changed();
    }

    public void Refresh()
    {
        if (_listChanged)
            Copy(_boardItems);
        _listChanged = false;
    }

    /// <summary>For questions from outside the frame's run.</summary>
    public IReadOnlyList<MovingItem> GetCurrent()
    {
        if (_customUpdateListChanged)
            Copy(_boardItemsCustomUpdate);
        _customUpdateListChanged = false;
        return _boardItemsCustomUpdate;
    }

    private void Copy(List<MovingItem> copy)
    {
        copy.Clear();
        copy.AddRange(_boardItemsLateUpdate);
    }

    private void Changed() => _listChanged = _customUpdateListChanged = true;
}
