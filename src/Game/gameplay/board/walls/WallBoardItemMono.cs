using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Marks the wall's place. All walls of a board are drawn together.</summary>
public sealed class WallBoardItemView : BoardItemView
{
    public override int Id { get; set; } = (int)BoardItemType.Wall;

    public override void Initialize(IBoardItem boardItem) => Object.SetActive(true);

    public override void Dispose() => Object.SetActive(false);
}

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
