using System.Diagnostics.CodeAnalysis;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>How cars leave the holder, by a match or one by one, and how the others close up.</summary>
public sealed partial class StackList
{
    private readonly ObjectPool<MatchAnimationItem> _matchAnimationItemPool = new();

    /// <summary>Starts every match that stands ready. Cars that still slide into their places are tried again in a later frame.</summary>
    public void CheckMatchInDictionary()
    {
        var candidate = GetMatchAnimationItem();
        for (int i = 0; i < _itemsInStack.Count; i++)
        {
            var item = _itemsInStack[i];
            if (item.StackGroupId != candidate.GroupId)
            {
                if (item.IsSelectedForMatch)
                    continue; // a triple on its way out does not break a run
                candidate.Reset();
                candidate.GroupId = item.StackGroupId;
            }

            candidate.StackItems.Add(item);
            if (candidate.StackItems.Count < StackGroup.FullSize)
                continue;
            if (IsInLine(candidate.StackItems))
            {
                foreach (var matched in candidate.StackItems)
                    matched.IsSelectedForMatch = true;
                owner.StartMatch(candidate);
                candidate = GetMatchAnimationItem();
            }
            else
            {
                candidate.Reset();
            }
        }

        candidate.Reset();
        candidate.OnRecycle();
    }

    public bool TryRemoveRightmostBoardItem([NotNullWhen(true)] out StackItem? item)
    {
        item = _itemsInStack.Count == 0 ? null : _itemsInStack[^1];
        if (item is null)
            return false;
        RemoveBoardItemFromStack(item, replacementDelay: 0);
        return true;
    }

    public void RemoveBoardItemFromStack(StackItem item, float replacementDelay)
    {
        if (_itemsInStack.Remove(item))
            owner.OnSeatedItemRemoved();

        var group = _positionList.Find(group => group.StackItems.Contains(item) || group.BoardItems.Contains(item));
        if (group is null)
            return;
        int index = group.StackItems.IndexOf(item);
        group.StackItems.Remove(item);
        group.BoardItems.Remove(item);
        int groupId = group.GroupId;
        if (group.ItemsCount == 0)
            RemoveGroup(group);
        if (index >= 0) // a car that had no place yet leaves no gap
            MoveItemsInStack(groupId, index, replacementDelay);
    }

    public void MoveItemsInStack(int groupId, float replacementDelay) => MoveItemsInStack(groupId, groupIndex: -1, replacementDelay);

    /// <summary>Sends the cars of all later groups to their places, and those of the group itself from an index on.</summary>
    private void MoveItemsInStack(int groupId, int groupIndex, float replacementDelay)
    {
        foreach (var group in _positionList)
        {
            int first = group.GroupId > groupId ? 0 : group.GroupId == groupId && groupIndex >= 0 ? groupIndex : group.StackItems.Count;
            for (int i = first; i < group.StackItems.Count; i++)
                if (_itemsInStack.Contains(group.StackItems[i]))
                    owner.OnSeatedItemMoved(group.StackItems[i], replacementDelay);
                else
                    owner.OnEnteredItemMoved(group.StackItems[i], replacementDelay);
        }
    }

    private MatchAnimationItem GetMatchAnimationItem()
    {
        var match = _matchAnimationItemPool.Get();
        match.Reset();
        match.OnAnimationEnd ??= OnMatchAnimationEnd;
        match.StartMoveOtherItemsAction ??= FillSpaceAfterMatch;
        return match;
    }

    private void FillSpaceAfterMatch(int groupId)
    {
        if (_positionList.Find(group => group.GroupId == groupId) is { } matched)
            RemoveGroup(matched);
        for (int i = _itemsInStack.Count - 1; i >= 0; i--)
            if (_itemsInStack[i].StackGroupId == groupId)
            {
                _itemsInStack.RemoveAt(i);
                owner.OnSeatedItemRemoved();
            }

        MoveItemsInStack(groupId, replacementDelay: 0);
        owner.OnMatchCleared();
    }

    private static void OnMatchAnimationEnd(MatchAnimationItem match)
    {
        foreach (var item in match.StackItems)
            item.BoardItem.Destroy();
        match.Reset();
        match.OnRecycle();
    }

    private void RemoveGroup(StackGroup group)
    {
        _positionList.Remove(group);
        group.OnRecycle();
    }

    private static bool IsInLine(List<StackItem> items) =>
        HolderRules.AreInLine(items[0].WorldPosition, items[1].WorldPosition, items[2].WorldPosition);
}
