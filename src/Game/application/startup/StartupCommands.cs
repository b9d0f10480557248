using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Gives a new player what everybody starts with, once.</summary>
public sealed class InitializeServicesForNewDownloadCommand : ICommand
{
    public Task ExecuteAsync()
    {
        var status = LaunchStatusDeterminer.GetLaunchStatus();
        if (status == LaunchStatus.FirstTime)
        {
            var container = ContextsContainer.CurrentContext!.Container;
            container.InitializeServicesForNewDownload();
            // Saved before the status is: a game killed in between would never give the first coins again.
            foreach (var service in container.GetInstancesByInterfaceType<ILateUpdate>())
                service.LateFrameUpdate();
        }

        if (status != LaunchStatus.Regular)
            LaunchStatusDeterminer.SetUserFirstDownloadCompleted();
        if (status == LaunchStatus.FirstTime)
            EventSender.Instance.SendClientFirstTouchEvent();
        return Task.CompletedTask;
    }
}

/// <summary>From here on, changed models are saved at the end of each frame.</summary>
public sealed class BootstrapApplicationContextCommand : ICommand
{
    public Task ExecuteAsync()
    {
        EventSender.Instance.SendBoostrapApplicationContextStartedEvent();
        var container = ContextsContainer.ApplicationContext!.Container;
        EventSender.Instance.SetInventoryService(container.GetInstance<InventoryService>()!);
        var updater = container.GetInstance<CustomUpdater>()!;
        foreach (var service in container.GetInstancesByInterfaceType<ILateUpdate>())
            updater.AddLateUpdate(service);
        return Task.CompletedTask;
    }
}
