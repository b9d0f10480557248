using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

public enum GameStateType
{
    Application = 0,
    Home = 1,
    GamePlay = 2,
}

public sealed class GameStateService : IService
{
    public GameStateType CurrentGameState { get; private set; }

    public void Initialize() => CurrentGameState = GameStateType.Application;

    public void ChangeGameState(GameStateType gameStateType) => CurrentGameState = gameStateType;
}
