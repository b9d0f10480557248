using Engine.Input;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A car's body on its pivots, and what a finger can hit of it.</summary>
public sealed partial class BasicCarBoardItemView(BasicCarType basicCarType) : BoardItemView
{
    public override int Id { get; set; } = (int)basicCarType;

    public BasicCarType BasicCarType => basicCarType;

    public override void Initialize(IBoardItem boardItem)
    {
        Object.SetActive(true);
        boardItem.GetComponent<StackItem>()!.SetId((int)basicCarType);
    }

    /// <summary>A crossroad moved the car to another cell.</summary>
    public void ChangePosition(BoardPosition newCellBoardPosition) => BoardItemCollider?.SetPosition(newCellBoardPosition);

    public override void Dispose()
    {
        Object.SetActive(false);
        BoardItemCollider?.Remove();
    }
}
