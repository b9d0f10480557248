using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Tooltips;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Screen;

public sealed class HomeContextInstaller : MonoInstaller
{
    public required CameraController CameraController { get; init; }

    public required HomeOrthoUIRoot OrthoUIRoot { get; init; }

    public required HomeAnimationsConfig HomeAnimationsConfig { get; init; }

    public required HomeCurrencyRewardTargetContainer RewardTargets { get; init; }

    public required ToolbarService Tooltips { get; init; }

    public override void Install()
    {
        ContextsContainer.HomeContext = SceneContext;
        ContextsContainer.CurrentContext = SceneContext;
        var application = ContextsContainer.ApplicationContext!;
        application.SetContextAsChild(SceneContext);
        SceneContext.SetContextAsParent(application);

        Container.RegisterSingletonUsingInstance(CameraController);
        Container.RegisterSingletonUsingInstance<IUIRoot>(OrthoUIRoot);
        Container.RegisterSingletonUsingInstance(HomeAnimationsConfig);
        Container.RegisterSingletonUsingInstance<ICurrencyRewardTargets>(RewardTargets);
        Container.RegisterSingletonUsingInstance(Tooltips);
        Container.RegisterSingleton<ReturnToHomeSequenceService>();
    }

    protected override void OnInstallComplete()
    {
        Container.GetInstance<CameraService>()!.HomeContextCamera = CameraController.GetCamera();
        foreach (var place in Container.GetInstance<GameFeatures>()!.AtHome)
            Guard.Run(() => place(OrthoUIRoot));
        CommandExecutor.QueueCommand(CommandPool.GetCommand<BootstrapHomeContextCommand>());
    }
}
