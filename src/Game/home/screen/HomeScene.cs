/*
 * Builds the home scene in code and wires its objects together. Build makes the camera, the play
 * button, the home page, the bar and the five pages, then adds them to the scene under a camera
 * object and a home object. The installer comes last and receives the same instances, to hand them
 * out as services. HomePage puts together the middle page and returns its controller, with the two
 * other parts that Build needs as out parameters.
 */
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Home.Lobby;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Play;
using Modules.Contexts.Application.Tooltips;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Screen;

public static class HomeScene
{
    /// <summary>
    /// The places set here are also the resting places that HomeController notes and returns to, so
    /// moving a part here moves its return too.
    /// </summary>
    private const float ProfileX = -4.36f;
    private const float ProgressY = 7.2f;
    private const float PlayButtonY = -5.95f;

    public static void Build(Scene scene)
    {
        var camera = new Camera();
        var cameraController = new CameraController();
        var playButton = PlayButtonTemplate.Create();
        var home = HomePage(playButton, out var lobbyButtons, out var rewardTargets);
        var bar = PageStrip.Bar();
        // The order must follow PageType, whose value is the index here and in
        // HomeOrthoUIRoot.Page.
        SwipePageController[] pages =
        [
            PageStrip.Page("Store", () => PageLook.Wall()),
            PageStrip.Page("Leaderboard", () => PageLook.Wall()),
            PageStrip.Page("Home", content: null),
            PageStrip.Page("Journey", () => PageLook.Wall()),
            PageStrip.Page("Settings", () => PageLook.Wall()),
        ];
        // The home page is created without a content factory and filled right here, because the
        // root and the installer need its parts from the start.
        pages[(int)PageType.Home].Object.Add(home.Object);
        var tooltips = new ToolbarService();
        var root = new HomeOrthoUIRoot
        {
            Camera = camera, HomeController = home, BottomPanel = bar.Transform, LobbyButtons = lobbyButtons, Pages = pages,
        };

        scene.Add(new GameObject("Camera").At(0, 0, -10).With(camera).With(cameraController));
        scene.Add(new GameObject("Home").With(root).With(rewardTargets).With(tooltips).Add(
            PageStrip.Create(pages, bar), new GameObject("Lower edge").With(new LowerEdgeKeeper()).Add(bar.Object)));
        scene.Add(new GameObject("Services").With(new SceneContext()).With(new HomeContextInstaller
        {
            CameraController = cameraController,
            OrthoUIRoot = root,
            RewardTargets = rewardTargets,
            Tooltips = tooltips,
            HomeAnimationsConfig = new HomeAnimationsConfig(),
        }));
    }

    private static HomeController HomePage(
        PlayButtonContainer playButton, out LobbyButtonsPositionManager lobbyButtons, out HomeCurrencyRewardTargetContainer rewardTargets)
    {
        // One button shared by the coin counter and the component that opens the store, so a tap
        // on the counter leads there.
        var toStore = new Button();
        var (coins, lives) = (CurrencyCounters.Coins(toStore), CurrencyCounters.Lives());
        coins.Object.Add(new OpenStorePageButton(toStore));
        // Empty for now and a child of the counters, so whatever is put into it slides out and
        // back with them.
        var profile = new GameObject("Profile").At(ProfileX, 0);
        var top = new GameObject("Counters").At(0, CurrencyCounters.Y).With(new SortingGroup { Layer = Layers.Bars }).Add(
            profile, coins.Object.At(CurrencyCounters.CoinsAtHomeX, 0), lives.Object.At(CurrencyCounters.LivesAtHomeX, 0));
        var progress = new GameObject("Progress").At(0, ProgressY);
        // Starts hidden, yet HomeController moves it along with the rest, so it is in the right
        // place whenever it is switched on.
        progress.SetActive(false);
        // Must exist before the controller, which takes the transforms of its left and right
        // columns.
        lobbyButtons = new LobbyButtonsPositionManager { ProgressPanel = progress };
        var home = new HomeController
        {
            Picture = new GameObject("Picture"),
            ProfilePlace = profile,
            TopUi = top.Transform,
            IconsLeft = lobbyButtons.Left.Transform,
            IconsRight = lobbyButtons.Right.Transform,
            ProgressPanel = progress.Transform,
            PlayButtonRoot = playButton.Transform,
            PlayButtonContainer = playButton,
        };
        // Coins and lives find their own counters; any other currency falls through to the play
        // button, whose target has the type None. The coin counter must also stay below TopUi,
        // where GiveCoinRewardsCommand looks for it.
        rewardTargets = new HomeCurrencyRewardTargetContainer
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
        // The page object needs no variable: With attaches the controller to it, and Build reaches
        // it as home.Object. The play button hangs under a LowerEdgeKeeper of its own, apart from
        // the counters.
        new GameObject("Page").With(home).Add(
            home.Picture, top, progress,
            new GameObject("Buttons").With(lobbyButtons).Add(lobbyButtons.Left, lobbyButtons.Right),
            new GameObject("Lower edge").With(new LowerEdgeKeeper()).Add(playButton.Object.At(0, PlayButtonY)));
        return home;
    }
}
