using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>What every board of a level works with.</summary>
public sealed class LevelServices
{
    public required CustomUpdater CustomUpdater { get; init; }

    public required BoardFactory Boards { get; init; }

    public BoardPositionInfoProvider BoardPositionInfoProvider => Boards.Services.PositionInfo;

    public required LevelTrafficController LevelTrafficController { get; init; }

    public required LevelSplitMover LevelSplitMover { get; init; }

    public StackController StackController => Boards.Services.StackController;

    public required StackView StackView { get; init; }

    public required SuperUndoLogicHandler SuperUndoLogicHandler { get; init; }

    public required UndoLogicHandler UndoLogicHandler { get; init; }

    public required ShuffleLogicHandler ShuffleLogicHandler { get; init; }

    public required MagnetLogicHandler MagnetLogicHandler { get; init; }

    public required BoosterSigns BoosterSigns { get; init; }

    public required GamePlayUI GamePlayUI { get; init; }

    /// <summary>Makes the ground and the walls of one more board.</summary>
    public required Func<WallRenderABTestHandler> WallRenderers { get; init; }

    public required bool IsTimerEnabled { get; init; }

    public LevelEndAnimationConfig LevelEndAnimationConfig { get; init; } = new();
}
