using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>What a tap on an item does where it is now. Shared by all items there, so it holds no state.</summary>
public interface IBoardItemClickStrategy
{
    void OnBoardItemClicked(BoardPosition boardPosition);

    bool ShouldEnableCollider();
}

public sealed class BoardClickedStrategy : IBoardItemClickStrategy
{
    public void OnBoardItemClicked(BoardPosition boardPosition) => SignalBus.Get<OnBoardIndexClickedSignal>().Invoke(boardPosition);

    public bool ShouldEnableCollider() => true;
}

/// <summary>On the Super Undo row.</summary>
public sealed class SuperUndoClickedStrategy : IBoardItemClickStrategy
{
    public void OnBoardItemClicked(BoardPosition boardPosition) => SignalBus.Get<SuperUndoBoardItemClicked>().Invoke(boardPosition);

    public bool ShouldEnableCollider() => true;
}

/// <summary>In the holder and on the way there.</summary>
public sealed class StackClickedStrategy : NoClickStrategy;

/// <summary>On the way out of a tunnel or a crossroad.</summary>
public sealed class BasicCarOnTheRoadClickStrategy : NoClickStrategy;

public abstract class NoClickStrategy : IBoardItemClickStrategy
{
    public void OnBoardItemClicked(BoardPosition boardPosition)
    {
    }

    public bool ShouldEnableCollider() => false;
}
