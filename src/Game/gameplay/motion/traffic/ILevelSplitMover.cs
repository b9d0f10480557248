namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Scrolls from one board of a level to the next. No car moves meanwhile.</summary>
public interface ILevelSplitMover
{
    bool IsMoving { get; }

    /// <summary>One frame of the scroll.</summary>
    void Move();
}
