/*
 * Makes the home scene's objects available as services and connects its context with that of the
 * application. Install registers them first; OnInstallComplete then lets the features place their
 * parts and queues the bootstrap command. SaveLevelsToResources stands apart from this and works
 * on services that are already registered.
 */
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Tooltips;
using Modules.Contexts.GamePlay.Levels;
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

    /// <summary>For authors: fetches all levels that the game knows, to be built into it.</summary>
    public static async Task SaveLevelsToResources()
    {
        try
        {
            var configs = ContextsContainer.Get<CorvelConfigPersistenceService>().GetDefaultCorvelRemoteConfigs();
            var levels = ContextsContainer.Get<LevelModelPersistenceService>();
            bool isComplete = await levels.DownloadAndPersistLevelConfigModelsToResources(configs.LevelsConfig.LevelConfigModels);
            // The &= doesn't short-circuit, so the later downloads are tried even when an earlier
            // one was incomplete. Just one check at the end decides.
            isComplete &= await levels.DownloadAndPersistLevelConfigModelsToResources(configs.LoopLevelsConfig.LevelConfigModels);
            // The seeds are read after both downloads, so that they can include levels these have
            // just stored.
            isComplete &= await levels.DownloadAndPersistSplitLevelsToResources(levels.GetAllSeedsFromResources());
            if (!isComplete)
                throw new IOException("The backend doesn't have all of them.");
            NLogger.Output.WriteLine("successfully save tor resources");
        }
        catch (Exception e)
        {
            NLogger.Output.WriteLine($"error saving resources {e.Message}");
            // Thrown again after the message, so that whoever awaits the task sees it fail.
            throw;
        }
    }

    public override void Install()
    {
        // Home becomes the current context before anything is registered. The application context
        // must exist by now, and the link is set on both sides, as parent and as child.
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
        // Neither CameraService nor GameFeatures is registered in Install. Both must already be
        // within reach of this container, or home can't start.
        Container.GetInstance<CameraService>()!.HomeContextCamera = CameraController.GetCamera();
        foreach (var place in Container.GetInstance<GameFeatures>()!.AtHome)
            Guard.Run(() => place(OrthoUIRoot));
        // Queued after the features had their turn, so their parts are in place when it is.
        CommandExecutor.QueueCommand(CommandPool.GetCommand<BootstrapHomeContextCommand>());
    }
}
