using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

public sealed class CrossroadBoardItem() : BoardItem(BoardItemType.Crossroad);

/// <param name="screenEdges">Cars come from beyond them; none in a window without a camera.</param>
public sealed class CrossroadBoardItemMono(ScreenEdgeDetector? screenEdges) : BoardItemMono
{
    private readonly CrossroadAnimationConfig _config = new();

    public override IBoardItem GetBoardItem()
    {
        var view = CrossroadBoardItemView.Create(_config, screenEdges);
        var crossroad = new CrossroadBoardItem { BoardItemView = view };
        var spawner = new CrossroadBoardItemSpawnerComponent(view, _config);
        crossroad.AddComponent(new CrossroadDirectionComponent(view));
        crossroad.AddComponent(spawner);
        crossroad.AddComponent(new CrossroadMagnetComponent(spawner));
        return crossroad;
    }
}
