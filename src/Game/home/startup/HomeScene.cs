/*
 * Puts together the scene of home: camera, street, counters, play button and the services that
 * connect them. The parts are made first as locals because they refer to each other: the UI root
 * needs the camera and the controller, and the installer needs the root, the camera controller,
 * the reward targets and the tooltips. Only then are they placed under the three objects "Camera",
 * "Home" and "Services".
 */
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Home.Scenery;
using Modules.Contexts.Home.Tooltips;
using Modules.Contexts.Home.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Startup;

public static class HomeScene
{
    private const float CountersY = 8.72f;
    private const float PlayButtonY = -6.9f;

    public static void Build(Scene scene)
    {
        var camera = new Camera();
        var cameraController = new CameraController();
        // One instance serves three places: the controller, the reward targets and the tree below
        // the "Lower edge". A second one would leave the controller moving a button that isn't
        // shown.
        var playButton = PlayButtonTemplate.Create();
        var (coins, lives) = (CurrencyCounters.Coins(), CurrencyCounters.Lives());
        // Coins and lives mirror each other about the middle, as both use CoinsX, once negated.
        var counters = new GameObject("Counters").At(0, CountersY).With(new SortingGroup { Layer = Layers.Bars }).Add(
            coins.Object.At(CurrencyCounters.CoinsX, 0),
            lives.Object.At(-CurrencyCounters.CoinsX, 0));
        var bottomBar = new GameObject("Bottom bar"); // empty as long as there is one page: the street goes on below it
        var home = new HomeController
        {
            TopUi = counters.Transform,
            PlayButtonRoot = playButton.Transform,
            PlayButtonContainer = playButton,
        };
        // Both counters must already carry a CurrencyRewardTarget, which the "!" takes for
        // granted. The play button has none, so one is added here with CurrencyType.None, for
        // rewards without a counter of their own.
        var rewardTargets = new HomeCurrencyRewardTargetContainer
        {
            Counters = [coins.Object.Get<CurrencyRewardTarget>()!, lives.Object.Get<CurrencyRewardTarget>()!],
            Others = playButton.Button.Object.Add(new CurrencyRewardTarget
            {
                CurrencyType = CurrencyType.None,
                CurrencyImage = playButton.Button.Object,
                OnCurrencyArrivedParticleSystem = playButton.HitParticles,
                ScaleAmount = 1.05f,
            }),
        };
        var tooltips = new ToolbarService();
        var root = new HomeOrthoUIRoot { Camera = camera, HomeController = home, BottomPanel = bottomBar.Transform };

        scene.Add(new GameObject("Camera").At(0, 0, -10).With(camera).With(cameraController));
        scene.Add(new GameObject("Home").With(root).With(rewardTargets).With(tooltips).Add(
            Street.Create(),
            new GameObject("Page").With(home).Add(
                counters, new GameObject("Lower edge").With(new LowerEdgeKeeper()).Add(playButton.Object.At(0, PlayButtonY))),
            bottomBar));
        scene.Add(new GameObject("Services").With(new SceneContext()).With(new HomeContextInstaller
        {
            CameraController = cameraController,
            OrthoUIRoot = root,
            RewardTargets = rewardTargets,
            Tooltips = tooltips,
            HomeAnimationsConfig = new HomeAnimationsConfig(),
        }));
    }
}
