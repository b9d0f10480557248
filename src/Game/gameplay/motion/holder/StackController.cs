using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>
/// The only way into the holder and out of it. A board begins with <see cref="Initialize"/>, which also makes the roads that the
/// board's own roads lead to, and ends with <see cref="Dispose"/>.
/// </summary>
public sealed partial class StackController(StackView stackView, MatchAnimationConfig matchAnimationConfig, BoardServices services)
    : IFrameUpdate
{
    private Dictionary<int, StackItem> _stackItems = null!;
    private StackList _stackList = null!;
    private MatchAnimationHandler _matchAnimationHandler = null!;
    private bool _shouldCheckMatch;
    private bool _hasChanged;

    /// <summary>Every cell of the exit row leads here.</summary>
    public IRoad BoardToStackRoad { get; private set; } = null!;

    public IRoad SuperUndoToStackRoad { get; private set; } = null!;

    /// <summary>Moves a seated car to a new place.</summary>
    public IRoad StackItemsRelocationRoad { get; private set; } = null!;

    public void Initialize()
    {
        _stackItems = [];
        _stackList = new StackList(this);
        _matchAnimationHandler = new MatchAnimationHandler(matchAnimationConfig, services.Particles, _stackList.GetStackItems());
        _shouldCheckMatch = _hasChanged = false;
        services.ActionHistory.Clear(); // nothing of the last board can be undone

        var roads = new StackRoadItems(this, services.Items);
        BoardToStackRoad = roads.CreateStackLandingRoad(stackView.YLowerLimit, stackView.YUpperLimit);
        SuperUndoToStackRoad = roads.CreateStackLandingRoad(stackView.YLowerLimitSuperUndo, stackView.YUpperLimitSuperUndo);
        StackItemsRelocationRoad = roads.CreateRelocationRoad();
    }

    public void Dispose()
    {
        _stackList.Clear();
        _stackItems.Clear();
        StopAlarm();
        _shouldCheckMatch = _hasChanged = false;
    }

    /// <summary>The only gate on taps.</summary>
    public bool IsStackEmptyForNewItem() => _stackList.CanEnterStack();

    /// <summary>Keeps a place for a car that starts towards the holder.</summary>
    public void OnBoardItemStartMoveToStack(IBoardItem boardItem)
    {
        var item = boardItem.GetComponent<StackItem>()!;
        bool completesTriple = _stackList.IsStackItemPotentialMatch(item);
        item.OnStartToMoveStack();
        _stackItems[boardItem.InstanceId] = item;
        _stackList.AddMovingItem(item);
        RecordCollect(boardItem, completesTriple);

        _hasChanged = true;
        if (stackView.IsLastSlotWarningOn && _stackList.IsLastSlotEmpty())
            stackView.ToggleLastSlotWarningAnimation(false); // this car takes the last place
    }

    /// <summary>The car reached the holder's road and gets its place now.</summary>
    public bool TryEnterRoad(IBoardItem boardItem)
    {
        _stackList.PlaceNewItemInStack(boardItem.GetComponent<StackItem>()!);
        boardItem.GetComponent<ICarMotion>()!.OnStackPositionChanged();
        (boardItem.BoardItemView as BasicCarBoardItemView)?.GrowForHolder();
        return true;
    }

    /// <summary>The car reached its place.</summary>
    public void ExitRoad(int instanceId)
    {
        if (!_stackItems.TryGetValue(instanceId, out var item))
            return;
        _stackList.AddItemToStack(item);
        CheckMatch();
        if (!item.IsSelectedForMatch) // a match has its own sound
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorHomeCarStop);
        _hasChanged = true;
    }

    public void CheckMatch()
    {
        _stackList.CheckMatchInDictionary();
        _shouldCheckMatch = _stackList.HasPotentialMatchInStack();
    }

    public void FrameUpdate(float elapsedSeconds)
    {
        if (_shouldCheckMatch)
            CheckMatch();
        if (_hasChanged)
            TellBoosterIntroduction();
    }

    /// <summary>A lost level, seen on the holder: from the last car on they bump, then all of them sigh at once.</summary>
    public void Sigh(bool isFull)
    {
        const float BumpEach = 0.035f, SighAt = 0.5f;
        var seated = _stackList.GetStackItems();
        if (isFull)
            stackView.StartAlarm();
        for (int i = 0; i < seated.Count; i++)
            seated[i].BoardItem.GetComponent<IBoardItemVisual>()?.Sigh((seated.Count - 1 - i) * BumpEach, SighAt);
    }

    public void StopAlarm() => stackView.StopAlarm();

    public void RemoveBoardItemFromStack(IBoardItem boardItem, float replacementDelay)
    {
        _stackList.RemoveBoardItemFromStack(boardItem.GetComponent<StackItem>()!, replacementDelay);
        (boardItem.BoardItemView as BasicCarBoardItemView)?.ShrinkForBoard();
        _hasChanged = true;
    }

    public bool TryExitLastBoardItemFromStack(out IBoardItem? boardItem)
    {
        boardItem = _stackList.TryRemoveRightmostBoardItem(out var item) ? item.BoardItem : null;
        (boardItem?.BoardItemView as BasicCarBoardItemView)?.ShrinkForBoard();
        return boardItem is not null && _stackItems.Remove(boardItem.InstanceId);
    }

    /// <summary>Every car in the holder or on its way there.</summary>
    public int GetStackItemsCount() => _stackList.GetPositionListItemsCount();

    /// <summary>The cars that no match will take away: seven or more are too many.</summary>
    public int GetNonMatchingStackItemsCount() => _stackList.GetNonMatchingStackItemsCount();

    public IReadOnlyList<StackItem> GetRightMostGroupForMagnet() => _stackList.GetRightMostGroupForMagnet();

    public int GetItemCountSitOnStack() => _stackList.CountSitOnStack;

    public bool IsLastItemSitOnStackSelectedForMatch() => _stackList.IsLastItemSitOnStackSelectedForMatch();

    public IReadOnlyList<StackItem> GetStackItems() => _stackList.GetStackItems();

    /// <summary>Where the car's place is; the first free place for a car that has none.</summary>
    public Vector3 GetBoardItemPosition(int instanceId) => stackView.GetPosition(_stackList.GetItemOrderInStack(instanceId));

    public Vector3 GetWorldPosition(IBoardItem boardItem) => GetBoardItemPosition(boardItem.InstanceId);

    private void RecordCollect(IBoardItem boardItem, bool completesTriple)
    {
        var action = services.ActionHistory.GetNewGameAction();
        action.GameActionType = completesTriple ? GameActionType.CollectTileMatch : GameActionType.CollectTile;
        action.BoardItem = boardItem;
        action.InstanceId = boardItem.InstanceId;
        services.ActionHistory.RecordGameAction(action);
    }
}
