using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>How each kind of board item is put together. A new kind gets its line here.</summary>
public static class BoardItemTemplates
{
    public static BoardItemFactory CreateFactory(
        BoardItemFactoryServices services,
        GamePlayItemColliderProvider colliders,
        BoardItemStrategyPool strategies,
        BoardItemVisualConfig visuals,
        Func<BasicCarBoardItemView, IBoardItemVisual?> createCarVisual,
        Func<BasicCarBoardItemView, IBoardItemVisual?, ICarMotion> createCarMotion,
        ScreenEdgeDetector? screenEdges = null)
    {
        var keys = new CarKeyFactory(services.Root, new CarKeyConfig());
        var factory = new BoardItemFactory(
            services,
            new Dictionary<BoardItemType, BoardItemMono>
            {
                [BoardItemType.Wall] = new WallBoardItemMono(),
                [BoardItemType.EdgeWall] = new EdgeWallBoardItemMono(),
                [BoardItemType.Barrier] = new BarrierBoardItemMono(),
                [BoardItemType.QuestionMark] = new QuestionMarkBoardItemMono(visuals, strategies),
                [BoardItemType.Tunnel] = new TunnelBoardItemMono(new CurtainPool(services.Root), visuals, strategies),
                [BoardItemType.Crossroad] = new CrossroadBoardItemMono(screenEdges),
                [BoardItemType.Elevator] = new ElevatorBoardItemMono(),
            },
            Enum.GetValues<BasicCarType>().Where(color => color >= 0).ToDictionary(
                color => color,
                BoardItemMono (color) => new BasicCarBoardItemMono(color, colliders, keys, createCarVisual, createCarMotion)));
        factory.Initialize();
        return factory;
    }
}
