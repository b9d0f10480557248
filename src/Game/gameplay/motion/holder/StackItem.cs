using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>What the holder knows of a car.</summary>
public sealed class StackItem : IComponent
{
    public IBoardItem BoardItem { get; private set; } = null!;

    /// <summary>The car's colour.</summary>
    public int Id { get; private set; }

    public int StackGroupId { get; set; }

    public bool IsSelectedForMagnet { get; set; }

    public bool IsSelectedForMatch { get; set; }

    /// <summary>The order of the move that brought it into the holder.</summary>
    public int MovementId { get; private set; }

    public int InstanceId => BoardItem.InstanceId;

    public Vector3 WorldPosition => BoardItem.BoardItemView!.Transform.Position;

    public void Initialize(IBoardItem boardItem)
    {
        BoardItem = boardItem;
        Id = 0;
        IsSelectedForMagnet = false;
        IsSelectedForMatch = false;
    }

    public void SetId(int id) => Id = id;

    public void OnStartToMoveStack() => MovementId = BoardItem.GetComponent<ICarMotion>()!.GetMovementId().MoveOrder;
}
