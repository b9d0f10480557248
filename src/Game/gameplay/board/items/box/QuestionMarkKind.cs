using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

internal sealed class QuestionMarkKind() : BlockerKind(BoardItemType.QuestionMark, typeof(QuestionMarkBoardItemModel))
{
    public override BoardItemMono CreateTemplate(BlockerParts parts) => new QuestionMarkBoardItemMono(parts.Visuals, parts.Strategies);

    public override IBoardItemEnableStrategy StrategyOf(BoardItemStrategyPool strategies) => strategies.QuestionMarkEnableStrategy;

    public override IEnumerable<BoardItemModel> Inside(BoardItemModel model) => [((QuestionMarkBoardItemModel)model).BoardItemModel];

    public override void Check(LevelModelCheck check, string place, BoardItemModel model) =>
        check.Car(place, ((QuestionMarkBoardItemModel)model).BoardItemModel);

    public override void SetUp(IBoardItem item, BoardItemModel model, Cell cell, LiveBoard board)
    {
        item.GetComponent<QuestionMarkDisappearComponent>()!.SetBasicCarBoardItemModel(((QuestionMarkBoardItemModel)model).BoardItemModel, board);
        item.CanPreventLevelEnd = true;
    }
}
