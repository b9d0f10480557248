using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Marks the wall's place. All walls of a board are drawn together.</summary>
public sealed class WallBoardItemView() : PlainBoardItemView(BoardItemType.Wall)
{
    private GameObject? _bed;

    /// <summary>A lift brings it up, so it isn't among those that were painted.</summary>
    public GameObject ShowByItself()
    {
        if (_bed is null)
            Object.Add(_bed = WallMesh.Single(WallStyles.Chosen));
        _bed.SetActive(true);
        return _bed;
    }

    public override void Dispose()
    {
        base.Dispose();
        _bed?.SetActive(false);
    }
}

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
