using Engine.Animation;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>What a car needs to find its way back.</summary>
public sealed class BoardItemUndoComponent : IComponent
{
    private readonly List<ITarget> _targets = [];
    private readonly List<ITarget> _reversedTargets = [];
    private readonly HashSet<Cell> _disabledCells = [];
    private readonly CrossroadAnimationQueue _crossroadAnimationQueue = new();
    private IBoardItem _boardItem = null!;
    private bool _isLastMoveUndoable;

    /// <summary>The car is being driven back: gates let it pass.</summary>
    public bool IsInUndo { get; private set; }

    /// <summary>Where the car was last taken from.</summary>
    public IUndoableCell? UndoableCell { get; set; }

    /// <summary>The end of every way back; who drives the car back listens here.</summary>
    public UndoFinishRoad UndoFinishRoad { get; } = new();

    public void Initialize(IBoardItem boardItem) => _boardItem = boardItem;

    public void StartUndo() => SetIsInUndo(true);

    public void SetIsInUndo(bool isInUndo) => IsInUndo = isInUndo;

    public void RecordUndoableMove(IReadOnlyList<ITarget> path)
    {
        _targets.Clear();
        _targets.AddRange(path);
        _isLastMoveUndoable = true;
    }

    public void RecordNotUndoableMove() => _isLastMoveUndoable = false;

    /// <summary>From the node that the car drives to; from the end of the road if it has driven elsewhere since.</summary>
    public IReadOnlyList<ITarget> GetPathForUndo()
    {
        _reversedTargets.Clear();
        if (_targets.Count == 0)
            return _reversedTargets;
        int last = _targets.Count - 1;
        int index = _isLastMoveUndoable ? _boardItem.GetComponent<ICarMotion>()?.MovementIndex ?? last : last;
        for (int i = Math.Min(index, last); i > 0; i--)
            _reversedTargets.Add(_targets[i].Reverse());
        UndoFinishRoad.SetFinalRoad((IRoad)_targets[0].Reverse());
        _reversedTargets.Add(UndoFinishRoad);
        return _reversedTargets;
    }

    /// <summary>These cells lost their road to the holder because the car comes back.</summary>
    public void DisableCells(IReadOnlyCollection<Cell> cells)
    {
        _disabledCells.Clear();
        _disabledCells.UnionWith(cells);
        foreach (var cell in cells)
            cell.DisableCellLogically();
    }

    /// <summary>The car is back: now the others look blocked too.</summary>
    public void UndoCompleted()
    {
        foreach (var cell in _disabledCells)
            cell.DisableCellVisually();
        _disabledCells.Clear();
        IsInUndo = false;
    }

    /// <summary>Somebody sends the car elsewhere, wherever it is on its way back.</summary>
    public void EndUndo()
    {
        if (IsInUndo)
            UndoFinishRoad.Completed?.Invoke(_boardItem.InstanceId);
    }

    /// <summary>A crossroad moves the car; taking it back in replaces whatever was still to come.</summary>
    public void AddCrossroadAnimation(Tween animation, bool isDestroyAnimation) => _crossroadAnimationQueue.Add(animation, isDestroyAnimation);

    public void KillCrossroadAnimation() => _crossroadAnimationQueue.Kill();

    public bool IsCrossRoadAnimationPlaying() => _crossroadAnimationQueue.IsPlaying;

    public void Dispose()
    {
        IsInUndo = false;
        UndoableCell = null;
        _isLastMoveUndoable = false;
        _targets.Clear();
        _disabledCells.Clear();
        KillCrossroadAnimation();
        UndoFinishRoad.BeforeCompleted = UndoFinishRoad.Completed = null;
    }
}
