using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The template of the cars of one colour.</summary>
/// <param name="createVisual">The car's effects; none where nobody looks.</param>
public sealed class BasicCarBoardItemMono(
    BasicCarType basicCarType,
    GamePlayItemColliderProvider colliders,
    CarKeyFactory keys,
    Func<BasicCarBoardItemView, IBoardItemVisual?> createVisual,
    Func<BasicCarBoardItemView, IBoardItemVisual?, ICarMotion> createMotion) : BoardItemMono
{
    public override IBoardItem GetBoardItem()
    {
        var view = BasicCarBoardItemView.Create(basicCarType, colliders);
        var car = new BasicCarBoardItem { BoardItemView = view };
        var visual = createVisual(view);
        if (visual is not null)
            car.AddComponent(visual);
        car.AddComponent(new BasicCarColorComponent(basicCarType));
        car.AddComponent(createMotion(view, visual));
        car.AddComponent(new BlastMechanicBoardItemMoveComponent(view.Object));
        car.AddComponent(new BoardItemUndoComponent());
        car.AddComponent(new BasicCarMagnetComponent());
        car.AddComponent(new BasicCarShuffleComponent());
        car.AddComponent(new StackItem());
        car.AddComponent(new SuperUndoItem());
        car.AddComponent(new BoardItemPositionComponent(view));
        car.AddComponent(new BasicCarTutorialComponent(view.Object));
        car.AddComponent(new BasicCarKeyComponent(view.BodyTransform, keys));
        return car;
    }
}
