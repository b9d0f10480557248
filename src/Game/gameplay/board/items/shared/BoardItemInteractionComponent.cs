/*
 * Keeps whether an item takes taps, as a flag that SetClickable copies to the item's IsEnabled,
 * while the enable strategy decides if a change is allowed and how it looks. Initialize has to run
 * first, since the other steps use the item it stores.
 */
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Whether the item may be tapped now. What that means for its kind says its enable strategy.</summary>
public sealed class BoardItemInteractionComponent(BoardItemView view) : IComponent
{
    private IBoardItem _boardItem = null!;
    private bool _isClickable;

    /// <summary>Set by whoever places the item.</summary>
    public IBoardItemEnableStrategy? EnableStrategy { get; set; }

    public bool IsBasicCar => _boardItem.Id == (int)BoardItemType.BasicCar;

    public void Initialize(IBoardItem boardItem)
    {
        _boardItem = boardItem;
        boardItem.IsEnabled = _isClickable;
    }

    public void SetClickStrategy(IBoardItemClickStrategy clickStrategy) => view.BoardItemCollider?.SetStrategy(clickStrategy);

    /// <summary>
    /// Asks no strategy and leaves the looks alone.
    /// </summary>
    public void SetClickable(bool isClickable)
    {
        _isClickable = isClickable;
        _boardItem.IsEnabled = isClickable;
    }

    /// <summary>
    /// Without a strategy, or when it refuses, the item stays as it was.
    /// </summary>
    public void EnableItem()
    {
        if (EnableStrategy is not { } strategy || !strategy.CanEnable())
            return;
        SetClickable(true);
        strategy.Enable(_boardItem);
    }

    public void DisableItemLogically()
    {
        if (EnableStrategy?.CanDisable() == true)
            SetClickable(false);
    }

    public void DisableItemVisually()
    {
        if (EnableStrategy?.CanDisable() == true)
            EnableStrategy.Disable(_boardItem);
    }

    /// <summary>
    /// Without visuals the item stops taking taps but still looks free, until
    /// FixVisualAndLogicDifference catches up.
    /// </summary>
    public void DisableItem(bool withVisuals)
    {
        DisableItemLogically();
        if (withVisuals)
            DisableItemVisually();
    }

    /// <summary>Shows a blocked item as blocked.</summary>
    public void FixVisualAndLogicDifference()
    {
        if (!_isClickable)
            DisableItemVisually();
    }

    /// <summary>
    /// Initialize copies this flag to the item, so a reused one starts blocked.
    /// </summary>
    public void Dispose() => _isClickable = false;
}
