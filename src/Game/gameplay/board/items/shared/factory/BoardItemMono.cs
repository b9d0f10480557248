namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The template of a kind of item: builds the view, and the item with all that its kind can do.</summary>
public abstract class BoardItemMono
{
    public abstract IBoardItem GetBoardItem();
}
