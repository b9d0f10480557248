namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Pauses around the start and the end of a board, in seconds.</summary>
public sealed class LevelEndAnimationConfig
{
    /// <summary>Between a Magnet match that empties the board and the win.</summary>
    public float MagnetLevelEndDelay { get; init; } = 1;

    /// <summary>Between the last match and the win: its burst is still to be seen.</summary>
    public float MatchLevelEndDelay { get; init; } = 0.6f;

    /// <summary>The same on the first three levels, which flow into each other: time for applause.</summary>
    public float TutorialLevelEndDelay { get; init; } = 1.5f;

    /// <summary>How far the boards move in each frame when one slides in after another.</summary>
    public float TutorialMoveNextLevelSpeed { get; init; } = 0.22f;

    public float TutorialReturnHomeDelay { get; init; } = 0.5f;

    public float TutorialStartDelay { get; init; } = 0.5f;

    public float TutorialFadeInDelay { get; init; } = 0.5f;

    public float TutorialFadeOutDuration { get; init; } = 0.5f;

    public float LevelStartDelay { get; init; } = 0.5f;

    /// <summary>The sound of a change of boards leads it by this much. The new board has the same sound: at one moment the two are one.</summary>
    public float SplitMoveSoundDelay { get; init; }

    public float SuperUndoTutorialStartDelay { get; init; } = 0.5f;
}
