using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

public sealed class QuestionMarkBoardItem() : BoardItem(BoardItemType.QuestionMark);

public sealed class QuestionMarkBoardItemMono(BoardItemVisualConfig visuals, BoardItemStrategyPool strategies) : BoardItemMono
{
    private readonly QuestionMarkAnimationConfig _config = new();

    public override IBoardItem GetBoardItem()
    {
        var view = QuestionMarkBoardItemView.Create(visuals);
        var box = new QuestionMarkBoardItem { BoardItemView = view };
        var disappear = new QuestionMarkDisappearComponent(_config);
        box.AddComponent(disappear);
        box.AddComponent(new QuestionMarkMagnetComponent(disappear));
        box.AddComponent(new BoardItemVisualComponent(visuals, strategies) { VisualRootTransform = view.VisualRootTransform, FrontPivot = view.FrontPivot });
        box.AddComponent(new BlastMechanicBoardItemMoveComponent(view.Object));
        return box;
    }
}
