namespace Modules.Contexts.GamePlay.Levels;

public enum LevelState
{
    None = 0,
    Playing = 1,
    Lose = 2,
    Win = 3,
    Stuck = 4,
    PlayOn = 5,
    Quit = 6,
    Pause = 7,

    /// <summary>Only reported: a board was won and another one follows.</summary>
    SplitWin = 8,

    SplitPlayOn = 9,
}

public enum LevelWinLoseReason
{
    None = 0,
    Win = 1,
    NoSpace = 2,
    NoTime = 3,
}

public enum LevelEndType
{
    None = 0,
    Win = 1,
    Lose = 2,
    Quit = 3,
}
