using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>
/// The holder's bookkeeping. A car is incoming from its tap on, entered once it reaches the holder's road, and seated once it stands
/// in its place. Places are not capped: while a triple waits to leave, more than seven cars may stand there.
/// </summary>
public sealed partial class StackList(IStackOwner owner)
{
    private readonly List<StackItem> _itemsInStack = [];
    private readonly List<StackGroup> _positionList = [];
    private readonly List<StackItem> _mostRightGroup = [];
    private readonly ObjectPool<StackGroup> _stackItemPool = new();
    private int _groupIdCounter;

    public int CountSitOnStack => _itemsInStack.Count;

    /// <summary>The seated cars from left to right.</summary>
    public IReadOnlyList<StackItem> GetStackItems() => _itemsInStack;

    public bool CanEnterStack() => HolderRules.CanEnter(_positionList);

    public int GetNonMatchingStackItemsCount() => HolderRules.CountNonMatching(_positionList);

    public int GetPositionListItemsCount() => HolderRules.CountAll(_positionList);

    public int GetIncompleteItemsCount() => HolderRules.CountIncomplete(_positionList);

    public bool HasPotentialMatchInStack() => HolderRules.HasPotentialMatch(_positionList);

    public bool IsStackItemPotentialMatch(StackItem item) => HolderRules.WouldCompleteTriple(_positionList, item.Id);

    public bool IsLastSlotEmpty() => _itemsInStack.Count == HolderRules.StackCapacity - 1;

    public bool IsLastItemSitOnStackSelectedForMatch() =>
        _itemsInStack is [.., { IsSelectedForMatch: true } or { IsSelectedForMagnet: true }];

    /// <summary>The car was tapped: it joins the first group of its colour with room, or starts a new one at the right end.</summary>
    public void AddMovingItem(StackItem item)
    {
        var group = _positionList.Find(group => group.Type == item.Id && group.HasRoom);
        if (group is null)
        {
            group = _stackItemPool.Get();
            group.Begin(_groupIdCounter++, item.Id);
            _positionList.Add(group);
        }

        group.BoardItems.Add(item);
        item.StackGroupId = group.GroupId;
    }

    /// <summary>The car reached the holder: its place is fixed now, and the cars right of it make room.</summary>
    public void PlaceNewItemInStack(StackItem item)
    {
        var group = _positionList.Find(group => group.GroupId == item.StackGroupId);
        if (group is null || !group.BoardItems.Remove(item))
            return;
        group.StackItems.Add(item);
        MoveEmptyGroupsBehind();
        MoveItemsInStack(group.GroupId, replacementDelay: 0);
    }

    /// <summary>The car reached its place. Others right of it may have sat down before it.</summary>
    public void AddItemToStack(StackItem item)
    {
        int place = GetItemOrderInStack(item.InstanceId);
        int index = _itemsInStack.FindIndex(seated => GetItemOrderInStack(seated.InstanceId) > place);
        _itemsInStack.Insert(index < 0 ? _itemsInStack.Count : index, item);
        owner.OnItemSeated();
    }

    /// <summary>The car's place, or the first free one for a car that has not entered.</summary>
    public int GetItemOrderInStack(int instanceId)
    {
        int place = 0;
        foreach (var group in _positionList)
            foreach (var item in group.StackItems)
                if (item.InstanceId == instanceId)
                    return place;
                else
                    place++;
        return place;
    }

    public StackGroup? GetStackGroup(int instanceId) =>
        _positionList.Find(group => group.StackItems.Exists(item => item.InstanceId == instanceId));

    /// <summary>The cars of the rightmost group that the magnet has not taken yet; the caller must not keep the list.</summary>
    public IReadOnlyList<StackItem> GetRightMostGroupForMagnet()
    {
        _mostRightGroup.Clear();
        for (int i = _itemsInStack.Count - 1; i >= 0; i--)
            if (!_itemsInStack[i].IsSelectedForMagnet && GetStackGroup(_itemsInStack[i].InstanceId) is { } group)
            {
                _mostRightGroup.AddRange(group.StackItems);
                _mostRightGroup.AddRange(group.BoardItems);
                break;
            }

        return _mostRightGroup;
    }

    public void Clear()
    {
        _itemsInStack.Clear();
        foreach (var group in _positionList)
            group.OnRecycle();
        _positionList.Clear();
        _mostRightGroup.Clear();
    }

    /// <summary>The first colour to arrive takes the leftmost free places, even if it was tapped second.</summary>
    private void MoveEmptyGroupsBehind()
    {
        for (int i = 0; i < _positionList.Count; i++)
        {
            var group = _positionList[i];
            if (group.StackItems.Count > 0)
                continue;
            int next = _positionList.FindIndex(i + 1, later => later.StackItems.Count > 0);
            if (next < 0)
                return;
            var entered = _positionList[next];
            int groupId = group.GroupId;
            group.ChangeGroupId(entered.GroupId);
            entered.ChangeGroupId(groupId);
            (_positionList[i], _positionList[next]) = (entered, group);
        }
    }
}
