using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>What board and holder need of the game around them, and of each other.</summary>
public sealed class BoardServices
{
    public required CustomUpdater Updater { get; init; }

    public required BoardItemDictionary Items { get; init; }

    public required ILevelTraffic Traffic { get; init; }

    public required ActionHistory ActionHistory { get; init; }

    public required BoardItemStrategyPool Strategies { get; init; }

    /// <summary>Set right after the holder was made, which needs these services too.</summary>
    public StackController StackController { get; set; } = null!;

    public CellAnimationConfig CellAnimationConfig { get; init; } = new();

    public IParticleService? Particles { get; init; }

    public IBoosterIntroduction? BoosterIntroduction { get; init; }

    /// <summary>Asks whether the board is won or lost now.</summary>
    public Action CheckLevelWinOrLose { get; set; } = () => { };

    /// <summary>The player tapped a free car: hints wait again.</summary>
    public Action OnUserTakenAction { get; set; } = () => { };
}
