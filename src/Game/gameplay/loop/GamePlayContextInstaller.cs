using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Puts together what play needs. Services are initialised in the order of their registration.</summary>
public sealed class GamePlayContextInstaller : MonoInstaller
{
    public required GamePlayUI GamePlayUI { get; init; }

    public required GameplayUIParent GameplayUIParent { get; init; }

    public required CameraController CameraController { get; init; }

    public required PerspectiveCameraDistanceController PerspectiveCameraDistanceController { get; init; }

    public required StackView StackView { get; init; }

    public required SuperUndoBoardView SuperUndoBoardView { get; init; }

    /// <summary>Everything on the ground stands below it.</summary>
    public required GameObject BoardItemRoot { get; init; }

    public required ParticleService ParticleService { get; init; }

    public required CarSkidMarkLineService CarSkidMarkLineService { get; init; }

    public required ScreenEdgeDetector ScreenEdgeDetector { get; init; }

    public required WindowGround Road { get; init; }

    public override void Install()
    {
        var colliders = new GamePlayItemColliderProvider();
        var boardInput = new BoardInputSystem(colliders);
        ContextsContainer.ApplicationContext!.Container.GetInstance<InputService>()!.CurrentInputSystem = boardInput;
        ContextsContainer.GamePlayContext = SceneContext;
        ContextsContainer.CurrentContext = SceneContext;
        ContextsContainer.ApplicationContext.SetContextAsChild(SceneContext);
        SceneContext.SetContextAsParent(ContextsContainer.ApplicationContext);

        Container.RegisterSingletonUsingInstance<IUIRoot>(GamePlayUI);
        Container.RegisterSingletonUsingInstance(GamePlayUI);
        Container.RegisterSingletonUsingInstance(boardInput);
        Container.RegisterSingletonUsingInstance(GameplayUIParent);
        Container.RegisterSingletonUsingInstance(colliders);
        Container.RegisterSingletonUsingInstance<IParticleService>(ParticleService);
        Container.RegisterSingletonUsingInstance(CarSkidMarkLineService);
        InstallLevel(colliders);
        Container.RegisterSingleton<GamePlayStateManager>();
        Container.RegisterSingleton<ILevelManager, BasicLevelManager>();
        Container.RegisterSingleton<TryAgainFlowService>();
        Container.RegisterSingleton<GamePlayPopupFlowHandler>();
        Container.RegisterSingleton<PlayOnLogicHandler>();
        Container.RegisterSingleton<HintService>();
        Container.RegisterSingleton<TutorialPopupService>();
    }

    protected override void OnInstallComplete()
    {
        var cameras = Container.GetInstance<CameraService>()!;
        cameras.GamePlayContextCamera = CameraController.GetCamera();
        cameras.GamePlayContextPerspectiveCameraDistanceController = PerspectiveCameraDistanceController;
    }

    private void InstallLevel(GamePlayItemColliderProvider colliders)
    {
        var updater = Container.GetInstance<CustomUpdater>()!;
        var configs = Container.GetInstance<RemoteConfigs>()!.FirebaseRemoteConfigs;
        var root = configs.RootLevelConfigModel;
        var feeling = configs.FeelingABTestConfig;
        var levelEnd = new LevelEndAnimationConfig();
        var splitMover = new LevelSplitMover(levelEnd, ScreenEdgeDetector);
        var traffic = new LevelTrafficController { LevelSplitMover = splitMover, CheckLevelWinOrLose = CheckLevelWinOrLose };
        var services = new BoardServices
        {
            Updater = updater,
            Traffic = traffic,
            Colliders = colliders,
            Particles = ParticleService,
            BoosterIntroduction = Container.GetInstance<BoostersService>(),
            CheckLevelWinOrLose = CheckLevelWinOrLose,
            OnUserTakenAction = () => Container.GetInstance<HintService>()!.OnUserTakenAction(),
        };
        StackView.IsLastSlotWarningOn = root.IsLastSlotWarningOn;
        var nextGround = new NextGround();
        var signs = new BoosterSigns(BoardItemRoot);
        var boards = new BoardFactory(BoardItemRoot, services, new BoardParts
        {
            Holder = StackView,
            Matches = new MatchAnimationConfig { TimeScale = feeling.MatchAnimationTimeScale },
            Visuals = new BoardItemVisualConfig
            {
                DisableCarDarkPercentage = feeling.DisableCarDarkPercentage,
                IsEmojiEnabled = root.IsEmojiEnabled,
                IsNewBoxEnabled = feeling.IsNewBoxEnabled,
                BoxScale = feeling.BoxScale,
            },
            Surroundings = new CarSurroundings(services.PositionInfo, CarSkidMarkLineService, ParticleService),
            ScreenEdges = ScreenEdgeDetector,
        });
        var superUndo = new SuperUndoLogicHandler(SuperUndoBoardView, colliders, services);

        Container.RegisterSingletonUsingInstance(services.Items);
        Container.RegisterSingletonUsingInstance(services.ActionHistory);
        Container.RegisterSingletonUsingInstance(services.Strategies);
        Container.RegisterSingletonUsingInstance(traffic);
        Container.RegisterSingletonUsingInstance(services.StackController);
        Container.RegisterSingletonUsingInstance(superUndo);
        Container.RegisterSingletonUsingInstance(new ShuffleWhirlpoolAnimationHandler(new ShuffleAnimationConfig(), signs));
        Container.RegisterSingletonUsingInstance(signs);
        Container.RegisterSingletonUsingInstance(levelEnd);
        Container.RegisterSingletonUsingInstance(new MagnetMoveAnimationConfig());
        Container.RegisterSingleton<MagnetMatchSystem>();
        Container.RegisterSingleton<UndoLogicHandler>();
        Container.RegisterSingleton<ShuffleLogicHandler>();
        Container.RegisterSingleton<MagnetLogicHandler>();
        var levelServices = new LevelServices
        {
            CustomUpdater = updater,
            Boards = boards,
            LevelTrafficController = traffic,
            LevelSplitMover = splitMover,
            StackView = StackView,
            SuperUndoLogicHandler = superUndo,
            UndoLogicHandler = Container.GetInstance<UndoLogicHandler>()!,
            ShuffleLogicHandler = Container.GetInstance<ShuffleLogicHandler>()!,
            MagnetLogicHandler = Container.GetInstance<MagnetLogicHandler>()!,
            BoosterSigns = signs,
            GamePlayUI = GamePlayUI,
            WallRenderers = () =>
                new WallRenderABTestHandler(BoardItemRoot, ScreenEdgeDetector, nextGround, ContextsContainer.Get<IPlayerService>().GetLevel()),
            IsTimerEnabled = root.IsTimerEnabled,
            LevelEndAnimationConfig = levelEnd,
        };
        Container.RegisterSingletonUsingInstance(levelServices);
        Container.RegisterSingletonUsingInstance(new NextBoard(
            levelServices, nextGround, Road, CameraController.GetCamera(), Container.GetInstance<IPlayerService>()!,
            Container.GetInstance<ILevelModelService>()!));

        void CheckLevelWinOrLose() => Container.GetInstance<ILevelManager>()!.CurrentLevel.LevelWinLoseHandler.CheckLevelWinOrLose();
    }
}
