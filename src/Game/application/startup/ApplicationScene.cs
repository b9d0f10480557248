using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Loading;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>The first scene. It stays loaded until the game ends.</summary>
public static class ApplicationScene
{
    public static void Build(Scene scene)
    {
        var camera = new Camera { IsOrthographic = true, OrthographicSize = Kit.View.Y / 2 };
        var cameraController = new CameraController();
        var uiRoot = new ApplicationUIRoot { Camera = camera };
        var splash = Splash();
        var updater = new CustomUpdater();
        var assets = new AssetManager { FindTemplate = _ => null };

        scene.Add(new GameObject("Application")
            .With(new SceneContext())
            .With(new ApplicationContextInstaller
            {
                CustomUpdater = updater,
                CameraController = cameraController,
                SplashView = splash,
                AssetManager = assets,
                ApplicationUIRoot = uiRoot,
            })
            .With(updater)
            .With(assets)
            .With(new CorvelEngineThreadExecuter())
            .With(new ApplicationLifeCycleHandler()));
        scene.Add(new GameObject("Camera").At(0, 0, -10).With(camera).With(cameraController));
        scene.Add(new GameObject("Interface").With(uiRoot).Add(splash.Object));
    }

    private static SplashView Splash()
    {
        var text = Kit.Text("Loading", TextLook.OnDusk);
        var splash = new SplashView { Text = text.Renderer };
        new GameObject("Loading view")
            .With(splash)
            .With(new SortingGroup { Layer = Layers.Loading })
            .Add(
                Kit.Filling(Kit.Picture("scene/street", Kit.View.X)).Object,
                Kit.Picture("scene/hero-car", 6).Object.At(0, -1),
                Kit.Plate("Wexmoor", height: 2.2f).Object.At(0, 5),
                text.Object.At(0, -6));
        return splash;
    }
}
