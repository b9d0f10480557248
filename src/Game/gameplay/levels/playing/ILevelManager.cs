using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Owns the level in play: one board after another.</summary>
public interface ILevelManager : IService, ILevelInPlay
{
    BasicLevel CurrentLevel { get; }

    LevelState LevelState { get; }

    bool ILevelInPlay.IsUndecided => LevelState is not (LevelState.Lose or LevelState.Win or LevelState.Quit);

    /// <summary>A life was spent on the level, and is lost with it.</summary>
    bool HasCostLife { get; set; }

    /// <summary>Starts the player's level from its first board.</summary>
    void Start();

    void Pause();

    void Continue();

    void Stuck();

    void PlayOn();

    void Lose();

    void Quit();

    void Win();

    /// <summary>The next board, or the next level's first one, slides in. Returns at once.</summary>
    void MoveNextSplit();

    ILevel GetLevel();

    bool IsInFinalSplit();
}

/// <summary>One board of a level.</summary>
public interface ILevel
{
    void Initialize(int splitIndex);

    BoosterManager BoosterManager { get; }

    LevelWinLoseHandler LevelWinLoseHandler { get; }

    LevelStats LevelStats { get; }
}
