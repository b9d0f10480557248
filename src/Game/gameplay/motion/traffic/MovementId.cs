namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// Says which car drives which of its moves. A car has one for life, rewritten at each start: gates, holder and undo keep the
/// object and read what it says now.
/// </summary>
public sealed class MovementId
{
    public const int None = -1;

    /// <summary>Grows with every move on the board; <see cref="None"/> while the car has no move.</summary>
    public int MoveOrder { get; set; } = None;

    public int InstanceId { get; set; } = None;
}
