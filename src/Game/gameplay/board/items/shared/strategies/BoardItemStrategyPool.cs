/*
 * Creates the click and enable strategies once, so that items can share them. Sharing works
 * because the strategies hold no state: the item or position they act on comes with each call.
 */
namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The one instance of each strategy.</summary>
public sealed class BoardItemStrategyPool
{
    public BoardClickedStrategy BoardClickedStrategy { get; } = new();
    public BasicCarOnTheRoadClickStrategy BasicCarOnTheRoadClickStrategy { get; } = new();
    public StackClickedStrategy StackClickedStrategy { get; } = new();
    public SuperUndoClickedStrategy SuperUndoClickedStrategy { get; } = new();

    public BasicCarEnableStrategy BasicCarEnableStrategy { get; } = new();
    public BasicCarOnTheRoadEnableStrategy BasicCarOnTheRoadEnableStrategy { get; } = new();
    public WallEnableStrategy WallEnableStrategy { get; } = new();
    public QuestionMarkEnableStrategy QuestionMarkEnableStrategy { get; } = new();
    /// <summary>
    /// Also what a BlockerKind gets unless it overrides StrategyOf: it can be neither enabled nor
    /// disabled.
    /// </summary>
    public TunnelEnableStrategy TunnelEnableStrategy { get; } = new();
    public BarrierEnableStrategy BarrierEnableStrategy { get; } = new();
}
