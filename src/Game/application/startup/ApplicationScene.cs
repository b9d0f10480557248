using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Ads.Local;
using Modules.Contexts.Application.Attribution;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Debugging;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Loading;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Purchases.Local;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.Home.Scenery;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>The first scene. It stays loaded until the game ends.</summary>
public static class ApplicationScene
{
    private const float LoadingY = -6.9f;

    public static void Build(Scene scene, Action<GameFeatures>[] featuresOnTrial, bool isEditorModeOn = false)
    {
        var camera = new Camera { IsOrthographic = true, OrthographicSize = ViewUtils.Portrait.Y / 2 };
        var cameraController = new CameraController();
        var uiRoot = new ApplicationUIRoot { Camera = camera };
        var splash = Splash();
        var updater = new CustomUpdater();
        var assets = new AssetManager { FindTemplate = name => ContextsContainer.Get<GameFeatures>().Templates.GetValueOrDefault(name) };
        var sounds = new SoundService();
        var ads = new LocalAds();
        var adjust = new AdjustInitializer(new LocalAttribution());
        var reminders = new ReminderBoard();
        updater.AddSecondUpdate(reminders);

        scene.Add(new GameObject("Application")
            .With(new SceneContext())
            .With(new ApplicationContextInstaller
            {
                CustomUpdater = updater,
                SoundService = sounds,
                AdNetwork = ads,
                Adjust = adjust,
                PurchaseStore = new TestShop(),
                Firebase = new LocalFirebase(),
                NotificationCenter = reminders,
                CameraController = cameraController,
                SplashView = splash,
                AssetManager = assets,
                ApplicationUIRoot = uiRoot,
                FeaturesOnTrial = featuresOnTrial,
                IsEditorModeOn = isEditorModeOn,
            })
            .With(updater)
            .With(assets)
            .With(sounds)
            .With(ads)
            .With(adjust)
            .With(new ApplicationLifeCycleHandler())
            .With(new GamePauseHandler())); // who goes away while a level is being loaded finds it paused
        scene.Add(new GameObject("Camera").At(0, 0, -10).With(camera).With(cameraController));
        scene.Add(new GameObject("Interface").With(uiRoot).Add(splash.Object, LoadingAdsView.Create().Object));
        scene.Add(new GameObject("Notices")
            .With(new LoadingCircleManager()).With(new NoInternetConnectionTextManager()).With(new CustomWarningTextManager()).With(new UnsavedTextManager())
            .With(reminders));
        if (World.Current.IsForDebugging)
            scene.Add(new GameObject("Debugging").With(new DebugKey()));
    }

    private static SplashView Splash()
    {
        var text = Kit.Text("Loading", TextLook.Title);
        var splash = new SplashView { Text = text.Renderer };
        new GameObject("Loading view")
            .With(splash)
            .With(new SortingGroup { Layer = Layers.Loading })
            .Add(
                Street.Create(),
                TitleView.Create().At(0, 7.3f),
                new GameObject("Lower edge").With(new LowerEdgeKeeper()).Add(text.Object.At(0, LoadingY)));
        return splash;
    }
}
