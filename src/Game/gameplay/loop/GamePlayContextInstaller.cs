using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

public sealed class GamePlayContextInstaller : MonoInstaller
{
    public required PerspectiveUIRoot UIRoot { get; init; }

    public required CameraController CameraController { get; init; }

    public required PerspectiveCameraDistanceController PerspectiveCameraDistanceController { get; init; }

    public override void Install()
    {
        ContextsContainer.GamePlayContext = SceneContext;
        ContextsContainer.CurrentContext = SceneContext;
        var application = ContextsContainer.ApplicationContext!;
        application.SetContextAsChild(SceneContext);
        SceneContext.SetContextAsParent(application);
        Container.RegisterSingletonUsingInstance<IUIRoot>(UIRoot);
    }

    protected override void OnInstallComplete()
    {
        var cameras = Container.GetInstance<CameraService>()!;
        cameras.GamePlayContextCamera = CameraController.GetCamera();
        cameras.GamePlayContextPerspectiveCameraDistanceController = PerspectiveCameraDistanceController;
        CommandExecutor.QueueCommand(CommandPool.GetCommand<BootstrapGamePlayContextCommand>());
    }
}
