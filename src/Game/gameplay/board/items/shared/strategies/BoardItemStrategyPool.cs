using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The one instance of each strategy.</summary>
public sealed class BoardItemStrategyPool : IService
{
    public BoardClickedStrategy BoardClickedStrategy { get; private set; } = null!;
    public BasicCarOnTheRoadClickStrategy BasicCarOnTheRoadClickStrategy { get; private set; } = null!;
    public StackClickedStrategy StackClickedStrategy { get; private set; } = null!;
    public SuperUndoClickedStrategy SuperUndoClickedStrategy { get; private set; } = null!;

    public BasicCarEnableStrategy BasicCarEnableStrategy { get; private set; } = null!;
    public BasicCarOnTheRoadEnableStrategy BasicCarOnTheRoadEnableStrategy { get; private set; } = null!;
    public WallEnableStrategy WallEnableStrategy { get; private set; } = null!;
    public QuestionMarkEnableStrategy QuestionMarkEnableStrategy { get; private set; } = null!;
    public TunnelEnableStrategy TunnelEnableStrategy { get; private set; } = null!;
    public BarrierEnableStrategy BarrierEnableStrategy { get; private set; } = null!;

    public void Initialize()
    {
        BoardClickedStrategy = new();
        BasicCarOnTheRoadClickStrategy = new();
        StackClickedStrategy = new();
        SuperUndoClickedStrategy = new();
        BasicCarEnableStrategy = new();
        BasicCarOnTheRoadEnableStrategy = new();
        WallEnableStrategy = new();
        QuestionMarkEnableStrategy = new();
        TunnelEnableStrategy = new();
        BarrierEnableStrategy = new();
    }
}
