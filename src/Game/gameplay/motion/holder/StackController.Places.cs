using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>Moves and matches the cars as the bookkeeping decides.</summary>
public sealed partial class StackController : IStackOwner
{
    void IStackOwner.OnSeatedItemMoved(StackItem item, float delay)
    {
        if (item.IsSelectedForMatch || item.IsSelectedForMagnet)
            return; // the match or the magnet moves it now
        item.BoardItem.GetComponent<IBoardItemVisual>()?.SlideTo(GetBoardItemPosition(item.InstanceId).X);
        services.Traffic.StartDelayedMove(StackItemsRelocationRoad, item.BoardItem, delay);
    }

    void IStackOwner.OnEnteredItemMoved(StackItem item, float delay)
    {
        if (item.IsSelectedForMagnet)
            return;
        var motion = item.BoardItem.GetComponent<ICarMotion>()!;
        if (motion.CloseEnoughToStack())
            ((IStackOwner)this).OnSeatedItemMoved(item, delay);
        else
            motion.OnStackPositionChanged();
    }

    void IStackOwner.OnItemSeated() => PostCheckLastSlotWarning();

    void IStackOwner.OnSeatedItemRemoved() => PostCheckLastSlotWarning();

    void IStackOwner.StartMatch(MatchAnimationItem match)
    {
        var action = services.ActionHistory.GetNewGameAction();
        action.GameActionType = GameActionType.Match;
        foreach (var item in match.StackItems)
            action.InstanceIds.Add(item.InstanceId);
        services.ActionHistory.RecordGameAction(action);
        _matchAnimationHandler.StartMatchAnimation(match);
    }

    void IStackOwner.OnMatchCleared()
    {
        services.CheckLevelWinOrLose();
        _hasChanged = true;
    }

    /// <summary>Once a frame, after taps and boosters: in the middle of one, cars are neither here nor there.</summary>
    private void TellBoosterIntroduction()
    {
        _hasChanged = false;
        services.BoosterIntroduction?.OnHolderChanged(
            _stackList.GetIncompleteItemsCount(), isAnyOnItsWay: GetStackItemsCount() > GetItemCountSitOnStack(), _stackList.HasPotentialMatchInStack());
    }

    /// <summary>The last free place flashes only while nobody is on his way to it and nobody is about to leave.</summary>
    private void PostCheckLastSlotWarning()
    {
        if (stackView.IsLastSlotWarningOn)
            stackView.ToggleLastSlotWarningAnimation(_stackList.IsLastSlotEmpty() && !_stackList.HasPotentialMatchInStack()
                && _stackList.GetPositionListItemsCount() == HolderRules.StackCapacity - 1);
    }
}
