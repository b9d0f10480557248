namespace Modules.Contexts.GamePlay.Board;

public sealed class CellAnimationConfig
{
    /// <summary>How far a car must be away from a cell before the next one may drive in.</summary>
    public float ClearanceDistance { get; init; } = 0.5f;
}
