using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

internal sealed class BarrierKind() : BlockerKind(BoardItemType.Barrier, typeof(BarrierBoardItemModel))
{
    public override BoardItemMono CreateTemplate(BlockerParts parts) => new BarrierBoardItemMono();

    public override IBoardItemEnableStrategy StrategyOf(BoardItemStrategyPool strategies) => strategies.BarrierEnableStrategy;
}
