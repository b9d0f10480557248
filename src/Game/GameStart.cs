using Engine.Hosting;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.Home.Startup;
using Modules.Infrastructure;

namespace Modules;

/// <summary>Where the window, the stage and the tests start the game.</summary>
public static class GameStart
{
    public const string Title = "Wexmoor";

    public const string Icon = "scene/hero-car-red";

    public static void Begin(World world)
    {
        world.Scenes.BeforeFirstScene += CorvelEngineThreadExecuter.Initialize;
        world.Scenes.Register(SceneNames.Application, ApplicationScene.Build);
        world.Scenes.Register(SceneNames.Home, HomeScene.Build);
        world.Scenes.Register(SceneNames.GamePlay, GamePlayScene.Build);
        world.Scenes.Load(SceneNames.Application);
    }
}
