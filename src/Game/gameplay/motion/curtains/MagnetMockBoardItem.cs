using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Keeps an empty cell below a curtain, so that no road leads through it. Nobody sees it.</summary>
public sealed class MagnetMockBoardItem : IBoardItem
{
    private readonly Cell _cell;

    public MagnetMockBoardItem(Cell cell)
    {
        _cell = cell;
        cell.OcuppyLocker.Lock(this);
    }

    event Action<IBoardItem>? IBoardItem.OnRecycleEndEvent
    {
        add { }
        remove { }
    }

    public int Id { get; set; } = (int)BoardItemType.MagnetMockBoardItem;

    public int InstanceId { get; set; }

    public bool IsEnabled { get; set; }

    public BoardItemView? BoardItemView { get; set; }

    public bool CanPreventLevelEnd { get; set; }

    /// <summary>Its curtain is closed.</summary>
    public bool IsBlocked { get; private set; }

    public void Block() => IsBlocked = true;

    public void UnBlock() => IsBlocked = false;

    /// <summary>Whoever feeds the cell may go on.</summary>
    public void ExitFromBoard()
    {
        _cell.OcuppyLocker.UnLock(this);
        _cell.PathProperties.OnItemExitFromRoad();
    }

    public T? GetComponent<T>() where T : class => null;

    public void Initialize()
    {
    }

    public void AddComponent(IComponent component)
    {
    }

    public void RemoveComponent(Type type)
    {
    }

    public void Recycle()
    {
    }

    public void Destroy()
    {
    }
}
