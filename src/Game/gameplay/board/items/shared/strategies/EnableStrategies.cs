using System.Numerics;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>What being tappable means for a kind of item. All items of the kind share one, so it holds no state.</summary>
public interface IBoardItemEnableStrategy
{
    bool CanEnable();

    bool CanDisable();

    void Enable(IBoardItem boardItem);

    void Disable(IBoardItem boardItem);
}

/// <summary>A car in its cell: awake or asleep; without a face, bright or dark.</summary>
public sealed class BasicCarEnableStrategy : IBoardItemEnableStrategy
{
    public bool CanEnable() => true;

    public bool CanDisable() => true;

    public void Enable(IBoardItem boardItem)
    {
        ResetScale(boardItem);
        if (boardItem.GetComponent<IBoardItemVisual>() is not { } visual)
            return;
        visual.CollectibleEnabled();
        visual.ActivateSmoke();
        visual.EmojiCollectible();
    }

    public void Disable(IBoardItem boardItem)
    {
        ResetScale(boardItem);
        if (boardItem.GetComponent<IBoardItemVisual>() is not { } visual)
            return;
        visual.CollectibleDisabled();
        visual.DeactivateSmoke();
        visual.EmojiNonCollectible();
    }

    private static void ResetScale(IBoardItem boardItem) => boardItem.BoardItemView!.Transform.LocalScale = Vector3.One;
}

/// <summary>A car that drives out of a tunnel or a crossroad towards its cell.</summary>
public sealed class BasicCarOnTheRoadEnableStrategy() : PlainEnableStrategy(canEnable: false, canDisable: true);

public sealed class WallEnableStrategy() : PlainEnableStrategy(canEnable: false, canDisable: false);

public sealed class QuestionMarkEnableStrategy() : PlainEnableStrategy(canEnable: true, canDisable: true);

/// <summary>Also for crossroads.</summary>
public sealed class TunnelEnableStrategy() : PlainEnableStrategy(canEnable: false, canDisable: false);

public sealed class BarrierEnableStrategy() : PlainEnableStrategy(canEnable: true, canDisable: true);

/// <summary>Nothing to see either way.</summary>
public abstract class PlainEnableStrategy(bool canEnable, bool canDisable) : IBoardItemEnableStrategy
{
    public bool CanEnable() => canEnable;

    public bool CanDisable() => canDisable;

    public void Enable(IBoardItem boardItem)
    {
    }

    public void Disable(IBoardItem boardItem)
    {
    }
}
