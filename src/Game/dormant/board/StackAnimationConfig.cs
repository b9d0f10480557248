namespace Modules.Contexts.GamePlay.Motion.Holder;

public sealed class StackAnimationConfig
{
    /// <summary>Handed to the cars that close up after an undo.</summary>
    public float UndoStackReplacementDelay { get; init; } = 0.05f;
}
