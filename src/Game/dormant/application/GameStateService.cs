using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>A state that somebody has to set. What is on the screen now tells <see cref="ContextsContainer"/>.</summary>
public sealed class GameStateService : IService
{
    public GameStateType CurrentGameState { get; private set; }

    public void Initialize() => CurrentGameState = GameStateType.Application;

    public void ChangeGameState(GameStateType gameStateType) => CurrentGameState = gameStateType;
}
