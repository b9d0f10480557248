using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Lives;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>
/// Everything that moves play on asks here. A change that is asked for during another one waits until that one is complete.
/// </summary>
public sealed class GamePlayStateManager(ILevelManager levels, IPlayerService player) : IInitializable
{
    private StateMachine<GamePlayStateType> _stateMachine = null!;

    public GamePlayStateType CurrentState => _stateMachine.GetState()?.StateType ?? GamePlayStateType.None;

    public void Initialize()
    {
        _stateMachine = new StateMachine<GamePlayStateType>();
        var tune = new TuneAfterEnding();
        foreach (var state in (IState<GamePlayStateType>[])
            [
                new FromHomeToGamePlayState(), new LevelInit(), new PauseMenuState(), new StuckState(tune), new WinState(tune),
                new GamePlaySceneToHomeSceneState(), new MoveToNextSplit(), new ActivePlayState(), new TryAgainState(tune), new GamePauseState(),
            ])
            _stateMachine.AddState(state);
    }

    public void FromHomeToGamePlayState() => _stateMachine.ChangeState(GamePlayStateType.FromHomeToGamePlayState);

    public void LevelInit() => _stateMachine.ChangeState(GamePlayStateType.LevelInit);

    public void ActivePlayState() => _stateMachine.ChangeState(GamePlayStateType.ActivePlayState);

    public void GamePauseState() => _stateMachine.ChangeState(GamePlayStateType.GamePauseState);

    /// <summary>What play was held for is over. It may have gone elsewhere meanwhile, and stays there.</summary>
    public void EndPause()
    {
        if (CurrentState == GamePlayStateType.GamePauseState)
            ActivePlayState();
    }

    public void PauseMenuState() => _stateMachine.ChangeState(GamePlayStateType.PauseMenuState);

    public void StuckState() => _stateMachine.ChangeState(GamePlayStateType.StuckState);

    public void WinState() => _stateMachine.ChangeState(GamePlayStateType.WinState);

    public void MoveToNextSplitState() => _stateMachine.ChangeState(GamePlayStateType.MoveToNextSplit);

    public void TryAgainState() => _stateMachine.ChangeState(GamePlayStateType.TryAgainState);

    public void GamePlaySceneToHomeSceneState() => _stateMachine.ChangeState(GamePlayStateType.GamePlaySceneToHomeSceneState);

    /// <summary>There is no board to play on: the player gets the life back, and home is a better place than an empty screen.</summary>
    public void LeaveBrokenLevel()
    {
        player.SetIsLevelInProgress(false);
        LevelLife.GiveBack();
        SignalBus.Get<EnableInputSignal>().Invoke();
        GamePlaySceneToHomeSceneState();
    }

    /// <summary>
    /// The game goes to the background: a level with a clock must not run on. One that is ending does so without a menu that
    /// nobody could touch.
    /// </summary>
    public void OnApplicationPause()
    {
        if (CurrentState == GamePlayStateType.ActivePlayState && !levels.CurrentLevel.LevelWinLoseHandler.IsEnding)
            PauseMenuState();
    }
}
