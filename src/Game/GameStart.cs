using Engine.Hosting;
using Modules.Contexts.Application.Startup;

namespace Modules;

/// <summary>Where the window, the stage and the tests start the game.</summary>
public static class GameStart
{
    public const string Title = "Wexmoor";

    public static void Begin(World world)
    {
        world.Scenes.Register(SceneNames.Application, ApplicationScene.Build);
        world.Scenes.Load(SceneNames.Application);
    }
}
