using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Marks the wall's place. All walls of a board are drawn together.</summary>
public sealed class WallBoardItemView() : PlainBoardItemView(BoardItemType.Wall);

/// <summary>Marks where the walls go on to the window's edge.</summary>
public sealed class EdgeWallBoardItemView() : PlainBoardItemView(BoardItemType.EdgeWall);

public sealed class WallBoardItemMono : BoardItemMono
{
    public override IBoardItem GetBoardItem()
    {
        var view = new GameObject("Wall").Add(new WallBoardItemView());
        var wall = new WallBoardItem { BoardItemView = view };
        wall.AddComponent(new WallDirectionSetterComponent());
        return wall;
    }
}

public sealed class EdgeWallBoardItemMono : BoardItemMono
{
    public override IBoardItem GetBoardItem() =>
        new EdgeWallBoardItem { BoardItemView = new GameObject("Edge wall").Add(new EdgeWallBoardItemView()) };
}
