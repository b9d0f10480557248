using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>How each kind of board item is put together.</summary>
public static class BoardItemTemplates
{
    /// <summary>The kinds that need nothing of the game around them.</summary>
    public static Dictionary<BoardItemType, BoardItemMono> Obstacles() => new()
    {
        [BoardItemType.Wall] = new WallBoardItemMono(),
        [BoardItemType.EdgeWall] = new EdgeWallBoardItemMono(),
        [BoardItemType.Barrier] = new BarrierBoardItemMono(),
    };

    public static BoardItemFactory CreateFactory(
        GameObject root, GamePlayItemColliderProvider colliders, IDestroySystem destroySystem, CarVisuals carVisuals, ICarSurroundings? surroundings)
    {
        var tuning = new BoardItemMoveAnimationConfig();
        var factory = new BoardItemFactory(
            new BoardItemFactoryServices(root, new InstanceIdProvider(), destroySystem),
            Obstacles(),
            Enum.GetValues<BasicCarType>().Where(color => color >= 0).ToDictionary(color => color, Car));
        factory.Initialize();
        return factory;

        BoardItemMono Car(BasicCarType color) => new BasicCarBoardItemMono(
            color, colliders, carVisuals.Create, (view, visual) => BoardItemMoveComponent.Create(view, visual, tuning, surroundings));
    }
}
