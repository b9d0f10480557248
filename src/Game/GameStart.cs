using System.Text;
using Engine.Hosting;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;
using Modules.LevelEditor;

namespace Modules;

/// <summary>Where the window, the stage and the tests start the game.</summary>
public static class GameStart
{
    public const string Title = "Wexmoor";

    public const string Icon = "scene/program-icon";

    /// <summary>
    /// Reading a saved model and writing to the backend takes long the first time. That can happen on another core, before there is a game.
    /// </summary>
    public static void WarmUp()
    {
        _ = Json.ReadFields<PlayerModel>(Json.Write(new PlayerModel()), static _ => { });
        using var letter = new HttpRequestMessage(HttpMethod.Post, "https://localhost/") { Content = new StringContent("", Encoding.UTF8, "application/json") };
        letter.Headers.TryAddWithoutValidation("Accept", "application/json");
    }

    public static void Begin(World world) => Begin(world, []);

    /// <param name="featuresOnTrial">Installed after those that belong to the game.</param>
    public static void Begin(World world, Action<GameFeatures>[] featuresOnTrial) => Begin(world, featuresOnTrial, isEditorModeOn: false);

    /// <summary>The level editor in the place of home.</summary>
    public static void BeginEditor(World world)
    {
        LevelEditing.Prepare(world.Settings);
        world.Scenes.Register(SceneNames.Editor, EditorScene.Build);
        Begin(world, [LevelEditing.Install], isEditorModeOn: true);
    }

    private static void Begin(World world, Action<GameFeatures>[] featuresOnTrial, bool isEditorModeOn)
    {
        _ = FailureLog.Current; // from now on it hears what the engine catches
        world.Scenes.BeforeFirstScene += CorvelEngineThreadExecuter.Initialize;
        world.Scenes.Register(SceneNames.Application, scene => ApplicationScene.Build(scene, featuresOnTrial, isEditorModeOn));
        world.Scenes.Register(SceneNames.Home, HomeScene.Build);
        world.Scenes.Register(SceneNames.GamePlay, GamePlayScene.Build);
        world.Scenes.Load(SceneNames.Application);
    }
}
