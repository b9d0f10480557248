using System.Numerics;
using Engine.Animation;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A car's body on its pivots, and what a finger can hit of it.</summary>
public sealed partial class BasicCarBoardItemView(BasicCarType basicCarType) : BoardItemView
{
    private const float HolderScale = 1.12f;

    public override int Id { get; set; } = (int)basicCarType;

    public BasicCarType BasicCarType => basicCarType;

    public override void Initialize(IBoardItem boardItem)
    {
        Object.SetActive(true);
        boardItem.GetComponent<StackItem>()!.SetId((int)basicCarType);
    }

    /// <summary>The holder has more room than the board, so cars grow on their way in.</summary>
    public void GrowForHolder() => BodyTransform.Object.ScaleTo(HolderScale, 0.2f).With(Ease.OutSine);

    public void ShrinkForBoard() => BodyTransform.Object.ScaleTo(1, 0.2f).With(Ease.OutSine);

    /// <summary>A crossroad moved the car to another cell.</summary>
    public void ChangePosition(BoardPosition newCellBoardPosition) => BoardItemCollider?.SetPosition(newCellBoardPosition);

    public override void Dispose()
    {
        Tweens.KillAll(BodyTransform.Object);
        BodyTransform.LocalScale = Vector3.One;
        Object.SetActive(false);
        BoardItemCollider?.Remove();
    }
}
