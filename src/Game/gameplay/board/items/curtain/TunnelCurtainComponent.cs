using System.Numerics;
using Engine.Animation;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// The curtain in front of a tunnel. While it is closed, nobody sees or reaches what stands below it. Its key opens it for good.
/// </summary>
public sealed partial class TunnelCurtainComponent(CurtainView view, BoardItemVisualConfig visuals) : IComponent
{
    private readonly List<Cell> _cells = [];
    private IBoardItem _boardItem = null!;
    private LiveBoard _board = null!;
    private TunnelCurtainModel? _tunnelCurtainModel;
    private Tween? _opening;
    private bool _isKeyOnItsWay;

    /// <summary>-1 for a tunnel without a curtain.</summary>
    public int KeyId => _tunnelCurtainModel?.KeyId ?? -1;

    public bool IsOpened { get; private set; }

    /// <summary>Still needs a key.</summary>
    public bool IsClosed => _tunnelCurtainModel is not null && !IsOpened && !_isKeyOnItsWay;

    public void Initialize(IBoardItem boardItem) => _boardItem = boardItem;

    public void SetCurtainModel(TunnelCurtainModel? model, LiveBoard board)
    {
        (_tunnelCurtainModel, _board) = (model, board);
        if (model is not null)
            view.Show(model.CurtainLength, model.KeyId);
    }

    /// <summary>Closes the cells and hides what stands there, before the first flood.</summary>
    public void BlockCells()
    {
        // Lowest first, the order in which the curtain will reveal them.
        foreach (var position in (_tunnelCurtainModel?.CurtainBoardPositions ?? []).OrderBy(position => position.Y))
            _cells.Add(_board.Grid.GetAtPosition(position.X, position.Y)!);
        foreach (var cell in _cells)
        {
            if (ConcealedPart(cell.BoardItem) is { } item)
            {
                item.Block();
                item.DeactivateBlockedItem();
            }

            cell.IsBlockedByCurtain = true;
        }
    }

    /// <summary>The point that the key flies to.</summary>
    public Vector3 GetKeyPosition() => view.GetKeyPosition();

    /// <summary>Its key has left the car: another key like it is for another curtain.</summary>
    public void AwaitKey() => _isKeyOnItsWay = true;

    /// <summary>
    /// Until the curtain opens nobody may come by: what is free in its column is held by placeholders, down to the next wall or tunnel.
    /// </summary>
    public void OnKeyCollected()
    {
        _board.LevelStatusFollower.LevelHistory.IncreaseCollectedKeyCount();
        foreach (var cell in _cells)
            cell.IsCurtainOpening = true;
        for (var cell = _cells.LastOrDefault(); cell is { BoardItem: not (WallBoardItem or TunnelBoardItem) }; cell = cell.Down.Cell)
            cell.BoardItem ??= new MagnetMockBoardItem(cell);
        _board.Paths.FindPathAnew();
    }

    public void OpenCurtainAsync(float delay) => _opening = _board.Follow(Tween.Delay(delay, OpenCurtain, view));

    public void OpenCurtain()
    {
        if (_tunnelCurtainModel is null)
            return;
        IsOpened = true;
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.CurtainReveal);
        if (view.PlayCurtainDisappearAnimation() is { } disappearing)
            _board.Follow(disappearing.OnComplete(OnDisappeared));
        Reveal();
        BlastMechanicLevelTrafficController.RemoveMockBoardItems(_board.Grid);
        _board.Paths.FindPathForAllBoard();

        void OnDisappeared()
        {
            view.ReturnCurtainViews();
            _boardItem.GetComponent<IBoardItemVisual>()?.PlayDownCenterPivotScale();
        }
    }

    public void Dispose()
    {
        _opening?.Kill();
        view.ReturnCurtainViews();
        _tunnelCurtainModel = null;
        _cells.Clear();
        IsOpened = _isKeyOnItsWay = false;
    }

    private static BlastMechanicBoardItemMoveComponent? ConcealedPart(IBoardItem? boardItem) =>
        boardItem?.GetComponent<BlastMechanicBoardItemMoveComponent>();

    /// <summary>One item after another, from below. A box that would be the first one opens at once.</summary>
    private void Reveal()
    {
        var reveal = Sequence.Free();
        float at = 0;
        foreach (var cell in _cells)
        {
            cell.IsBlockedByCurtain = cell.IsCurtainOpening = false;
            (cell.BoardItem as MagnetMockBoardItem)?.UnBlock();
            if (ConcealedPart(cell.BoardItem) is not { } item)
                continue;
            item.Unblock();
            item.ActivateBlockedItem();
            if (at == 0 && cell.BoardItem!.GetComponent<IBreakableBox>() is { } box)
                box.DisappearQuestionMarkAndAddNewItemToCell(cell);
            else if (cell.BoardItem!.GetComponent<IBoardItemVisual>() is { } visual)
                reveal.Insert(visuals.CurtainRevealDelay + at, visual.PlayCurtainRevealAnimation());
            at += visuals.CurtainRevealConsecutiveDelay;
        }

        _board.Follow(reveal);
    }
}
