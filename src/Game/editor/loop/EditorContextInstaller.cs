using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

public sealed class EditorContextInstaller : MonoInstaller
{
    private const int CalmFrames = 3;

    public required CameraController CameraController { get; init; }

    public required CanvasUIRoot CanvasUIRoot { get; init; }

    public required EditorManager EditorManager { get; init; }

    /// <summary>All items of drawn boards stand below it.</summary>
    public required GameObject BoardItemRoot { get; init; }

    public IFileBrowser FileBrowser { get; init; } = new FileBrowser();

    public override void Install()
    {
        ContextsContainer.EditorContext = SceneContext;
        ContextsContainer.CurrentContext = SceneContext;
        ContextsContainer.ApplicationContext!.SetContextAsChild(SceneContext);
        SceneContext.SetContextAsParent(ContextsContainer.ApplicationContext);

        var elevatorIds = new EditorElevatorIdProvider();
        Container.RegisterSingletonUsingInstance(CameraController);
        Container.RegisterSingletonUsingInstance<IUIRoot>(CanvasUIRoot);
        Container.RegisterSingletonUsingInstance(CanvasUIRoot);
        Container.RegisterSingletonUsingInstance(new EditorBoardItemFactory(BoardItemRoot, elevatorIds));
        Container.RegisterSingletonUsingInstance(EditorManager);
        Container.RegisterSingleton<EditorInputSystem>();
        Container.RegisterSingleton<LevelCollectionService>();
        Container.RegisterSingleton<LevelCollectionRemoteService>();
        Container.RegisterSingletonUsingInstance(elevatorIds);
        Container.RegisterSingletonUsingInstance(EditorManager.GridRenderer);
        Container.RegisterSingletonUsingInstance(EditorManager.EditorBoardPositionManager);
        Container.RegisterSingletonUsingInstance(FileBrowser);
    }

    protected override void OnInstallComplete()
    {
        Container.GetInstance<CameraService>()!.EditorContextCamera = CameraController.GetCamera();
        SignalBus.Get<TestLeftSignal>().Subscribe(ReturnToEditor);
        CommandExecutor.QueueCommand(CommandPool.GetCommand<BootstrapEditorContextCommand>());
    }

    private void ReturnToEditor() => ReturnToEditorAsync().Forget();

    /// <summary>
    /// A question that waits for its answer keeps all commands waiting, and one leads to the next: they end first, or they would find their
    /// scene gone.
    /// </summary>
    private static async Task ReturnToEditorAsync()
    {
        var popUps = ContextsContainer.Get<IPopUpService>();
        for (int calm = 0; calm < CalmFrames; calm = popUps.IsAnyPopUpOpen || popUps.IsAnyPopUpLeaving ? 0 : calm + 1)
        {
            SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
            await World.Current.Time.NextFrame();
        }

        CommandExecutor.QueueCommand(CommandPool.GetCommand<GamePlaySceneToEditorSceneCommand>());
    }
}
