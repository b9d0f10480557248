using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>What boards and holder need of the game around them, and of each other.</summary>
public sealed class BoardServices
{
    public required ILevelTraffic Traffic { get; init; }

    public CustomUpdater Updater { get; init; } = new();

    /// <summary>What a finger can hit on the board.</summary>
    public GamePlayItemColliderProvider Colliders { get; init; } = new();

    public BoardItemDictionary Items { get; } = new();

    public ActionHistory ActionHistory { get; } = new();

    public BoardItemStrategyPool Strategies { get; } = new();

    /// <summary>Of the board in play.</summary>
    public BoardPositionInfoProvider PositionInfo { get; } = new();

    public CellAnimationConfig CellAnimationConfig { get; init; } = new();

    public IParticleService? Particles { get; init; }

    public IBoosterIntroduction? BoosterIntroduction { get; init; }

    /// <summary>Made by the factory, since the holder needs these services too.</summary>
    public StackController StackController { get; internal set; } = null!;

    /// <summary>Asks whether the board is won or lost now.</summary>
    public Action CheckLevelWinOrLose { get; set; } = () => { };

    /// <summary>The player tapped a free car: hints wait again.</summary>
    public Action OnUserTakenAction { get; set; } = () => { };
}
