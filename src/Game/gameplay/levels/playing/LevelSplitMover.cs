using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Slides the old board out and the new one in, until the new one stands where the old one stood.</summary>
public sealed class LevelSplitMover(LevelEndAnimationConfig config, ScreenEdgeDetector screenEdges) : ILevelSplitMover
{
    /// <summary>The way is long in a wide window, but nobody wants to wait longer for it.</summary>
    private const int MostFrames = 60;

    private readonly List<Transform> _transforms = [];
    private readonly List<WallRenderABTestHandler> _wallRenderers = [];
    private TaskCompletionSource _moveTaskCompletionSource = null!;
    private float _distance;
    private float _moveSpeed;

    public bool IsMoving { get; private set; }

    /// <summary>How far to the right of a board the next one is built: one screen.</summary>
    public float Distance => screenEdges.GetRightScreenEdge().X - screenEdges.GetLeftScreenEdge().X;

    public Task ChangeLevels(BasicLevel oldLevel, BasicLevel newLevel)
    {
        _transforms.Clear();
        _wallRenderers.Clear();
        _distance = newLevel.SpawnerSystem.XOffset;
        _moveSpeed = Math.Max(config.TutorialMoveNextLevelSpeed, _distance / MostFrames);
        foreach (var level in (ReadOnlySpan<BasicLevel>)[oldLevel, newLevel])
        {
            _wallRenderers.Add(level.WallRenderABTestHandler);
            foreach (var cell in level.CellGrid.Cells)
            {
                Collect(cell.BoardItem);
                Collect(cell.OverBoardItem);
            }

            foreach (var cell in level.CellGrid.EnvironmentCells)
                Collect(cell.BoardItem);
            Collect(level.CellGrid.RightEdgeCell?.BoardItem);
            Collect(level.CellGrid.LeftEdgeCell?.BoardItem);
        }

        if (ContextsContainer.Get<PlayableTutorialSystem>() is var lesson && lesson.IsTutorialTextActive())
            _transforms.Add(lesson.GetTutorialTextTransform());
        _moveTaskCompletionSource = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        IsMoving = true;
        return _moveTaskCompletionSource.Task;
    }

    public void Move()
    {
        float length = Math.Min(_distance, _moveSpeed);
        var step = new Vector3(-length, 0, 0);
        foreach (var transform in _transforms)
            transform.Position += step;
        foreach (var renderer in _wallRenderers)
            renderer.UptadeWallPosition(step);
        _distance -= length;
        if (_distance <= 0)
            Stop();
    }

    /// <summary>Whoever waits for the boards goes on, also when play is left in the middle of their way.</summary>
    public void Stop()
    {
        if (!IsMoving)
            return;
        IsMoving = false;
        _moveTaskCompletionSource.TrySetResult();
    }

    private void Collect(IBoardItem? boardItem)
    {
        if (boardItem?.BoardItemView is { } view)
            _transforms.Add(view.Transform);
        if (boardItem?.GetComponent<CrossroadBoardItemSpawnerComponent>()?.GetSpawnedBoardItem() is { } waiting)
            Collect(waiting);
    }
}
