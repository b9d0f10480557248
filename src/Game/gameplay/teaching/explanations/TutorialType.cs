namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>What a pop-up explains. Reports name it.</summary>
public enum TutorialType
{
    None = 0,
    UndoIntro = 1,
    ShuffleIntro = 2,
    SuperUndoIntro = 3,
    MagnetIntro = 4,
    StackOrderDescription = 5,
}
