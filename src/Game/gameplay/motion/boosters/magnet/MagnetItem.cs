using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

public enum MagnetItemPlace
{
    Stack = 0,
    BoardClickable = 1,
    SuperUndo = 2,
    BoardNonClickable = 3,
    QuestionMark = 4,
    Tunnel = 5,
    Elevator = 6,
    Crossroad = 7,
}

/// <summary>A car that the magnet pulls, and where it took it from.</summary>
public sealed class MagnetItem : PoolableObject<MagnetItem>
{
    public IBoardItem BoardItem { get; private set; } = null!;

    public MagnetItemPlace MagnetItemPlace { get; private set; }

    /// <summary>Which way the tunnel looks that the car comes out of.</summary>
    public Direction TunnelDirection { get; private set; }

    /// <summary>The middle of the elevator that the car comes out of.</summary>
    public Vector3 CenterPosition { get; private set; }

    public void SetBoardItem(IBoardItem item, MagnetItemPlace place, Direction tunnelDirection = Direction.None, Vector3 centerPosition = default) =>
        (BoardItem, MagnetItemPlace, TunnelDirection, CenterPosition) = (item, place, tunnelDirection, centerPosition);
}

/// <summary>Three cars that will meet: the holder group's first one waits, the others come to it.</summary>
public sealed class MagnetMatchGroup : PoolableObject<MagnetMatchGroup>
{
    public IBoardItem MergeItem { get; set; } = null!;

    public List<MagnetItem> OtherItems { get; } = [];

    /// <summary>They have met and are gone.</summary>
    public void DisposeItem()
    {
        foreach (var item in OtherItems)
        {
            item.BoardItem.Destroy();
            item.OnRecycle();
        }

        OtherItems.Clear();
        MergeItem.Destroy();
        OnRecycle();
    }
}

/// <summary>Lets the magnet take a car off the board.</summary>
public sealed class BasicCarMagnetComponent : IComponent
{
    private BasicCarColorComponent _color = null!;

    public void Initialize(IBoardItem boardItem) => _color = boardItem.GetComponent<BasicCarColorComponent>()!;

    public BasicCarType GetCarType() => _color.GetCarType();

    public IBoardItem GetBoardItem(Cell cell)
    {
        var car = cell.BoardItem!;
        cell.RemoveBoardItem(triggerNeighbours: true);
        return car;
    }
}
