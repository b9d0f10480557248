namespace Modules.Contexts.GamePlay.Loop;

public enum GamePlayStateType
{
    None = 0,
    FromHomeToGamePlayState = 1,
    LevelInit = 2,
    StuckState = 3,
    WinState = 7,
    GamePlaySceneToHomeSceneState = 9,
    PauseMenuState = 10,
    MoveToNextSplit = 14,
    ActivePlayState = 16,
    TryAgainState = 17,

    /// <summary>Holds play while a lesson or the store is shown.</summary>
    GamePauseState = 18,
}
