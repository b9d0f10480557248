namespace Modules.Contexts.Application.Startup;

public enum GameStateType
{
    Application = 0,
    Home = 1,
    GamePlay = 2,
}
