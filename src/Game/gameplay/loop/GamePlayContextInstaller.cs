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
        CommandExecutor.QueueCommand(CommandPool.GetCommand<BootstrapGamePlayContextCommand>());
    }

    private void InstallLevel(GamePlayItemColliderProvider colliders)
    {
        var updater = Container.GetInstance<CustomUpdater>()!;
        var configs = Container.GetInstance<RemoteConfigs>()!.FirebaseRemoteConfigs;
        var root = configs.RootLevelConfigModel;
        var items = new BoardItemDictionary();
        var history = new ActionHistory();
        var strategies = new BoardItemStrategyPool();
        var levelEnd = new LevelEndAnimationConfig();
        var splitMover = new LevelSplitMover(levelEnd, ScreenEdgeDetector);
        var traffic = new LevelTrafficController { LevelSplitMover = splitMover };
        var board = new BoardServices
        {
            Updater = updater,
            Items = items,
            Traffic = traffic,
            ActionHistory = history,
            Strategies = strategies,
            Particles = ParticleService,
            BoosterIntroduction = Container.GetInstance<BoostersService>(),
            CheckLevelWinOrLose = CheckLevelWinOrLose,
            OnUserTakenAction = () => Container.GetInstance<HintService>()!.OnUserTakenAction(),
        };
        traffic.CheckLevelWinOrLose = CheckLevelWinOrLose;
        StackView.IsLastSlotWarningOn = root.IsLastSlotWarningOn;
        var match = new MatchAnimationConfig { TimeScale = configs.FeelingABTestConfig.MatchAnimationTimeScale };
        board.StackController = new StackController(StackView, match, board);
        var superUndo = new SuperUndoLogicHandler(SuperUndoBoardView, colliders, board);
        var signs = new BoosterSigns(BoardItemRoot);
        var shuffling = new ShuffleWhirlpoolAnimationHandler(new ShuffleAnimationConfig(), signs);
        var destroySystem = new DestroySystem(items, traffic);
        var feeling = configs.FeelingABTestConfig;
        var visuals = new BoardItemVisualConfig
        {
            DisableCarDarkPercentage = feeling.DisableCarDarkPercentage,
            IsNewBoxEnabled = feeling.IsNewBoxEnabled,
            BoxScale = feeling.BoxScale,
        };
        var positionInfo = new BoardPositionInfoProvider();
        var driving = new BoardItemMoveAnimationConfig();
        var surroundings = new CarSurroundings(positionInfo, CarSkidMarkLineService, ParticleService);
        var factory = BoardItemTemplates.CreateFactory(
            new BoardItemFactoryServices(BoardItemRoot, new InstanceIdProvider(), destroySystem),
            colliders,
            strategies,
            visuals,
            new CarVisuals(BoardItemRoot, visuals, strategies).Create,
            (view, visual) => BoardItemMoveComponent.Create(view, visual, driving, surroundings),
            ScreenEdgeDetector);

        Container.RegisterSingletonUsingInstance(items);
        Container.RegisterSingletonUsingInstance(history);
        Container.RegisterSingletonUsingInstance(strategies);
        Container.RegisterSingletonUsingInstance(traffic);
        Container.RegisterSingletonUsingInstance(board.StackController);
        Container.RegisterSingletonUsingInstance(superUndo);
        Container.RegisterSingletonUsingInstance(shuffling);
        Container.RegisterSingletonUsingInstance(signs);
        Container.RegisterSingletonUsingInstance(levelEnd);
        Container.RegisterSingletonUsingInstance(new MagnetMoveAnimationConfig());
        Container.RegisterSingleton<MagnetMatchSystem>();
        Container.RegisterSingleton<UndoLogicHandler>();
        Container.RegisterSingleton<ShuffleLogicHandler>();
        Container.RegisterSingleton<MagnetLogicHandler>();
        Container.RegisterSingletonUsingInstance(new LevelServices
        {
            CustomUpdater = updater,
            BoardServices = board,
            BoardItemFactory = factory,
            BoardPositionManager = new BoardPositionManager(),
            BoardPositionInfoProvider = positionInfo,
            LevelTrafficController = traffic,
            LevelSplitMover = splitMover,
            StackController = board.StackController,
            StackView = StackView,
            SuperUndoLogicHandler = superUndo,
            UndoLogicHandler = Container.GetInstance<UndoLogicHandler>()!,
            ShuffleLogicHandler = Container.GetInstance<ShuffleLogicHandler>()!,
            MagnetLogicHandler = Container.GetInstance<MagnetLogicHandler>()!,
            BoosterSigns = signs,
            DestroySystem = destroySystem,
            GamePlayUI = GamePlayUI,
            WallRenderers = () => new WallRenderABTestHandler(BoardItemRoot, ScreenEdgeDetector, ContextsContainer.Get<IPlayerService>().GetLevel()),
            IsTimerEnabled = root.IsTimerEnabled,
            LevelEndAnimationConfig = levelEnd,
        });

        void CheckLevelWinOrLose() => Container.GetInstance<ILevelManager>()!.CurrentLevel.LevelWinLoseHandler.CheckLevelWinOrLose();
    }
}
