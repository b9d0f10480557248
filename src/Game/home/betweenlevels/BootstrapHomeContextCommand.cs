using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>Shows home, or sends a player who is still learning straight into play.</summary>
public sealed class BootstrapHomeContextCommand : ICommand
{
    public Task ExecuteAsync()
    {
        Guard.Run(() => EventSender.Instance.SendBootstrapHomeContextStartedEvent());
        ContextsContainer.HomeContext!.Container.GetInstance<IUIRoot>()!.Initialize();
        Guard.Run(() => ContextsContainer.Get<InventoryService>().UpdateLifeFilledNotification());
        Guard.Run(() => ContextsContainer.Get<NotificationService>().SendD1RetNotification());

        var player = ContextsContainer.Get<IPlayerService>();
        if (player.GetLevel() < FirstLevels.FirstFromHome)
        {
            if (player.GetLevel() != 1)
                player.SetLevel(1);
            CommandExecutor.QueueCommand(CommandPool.GetCommand<HomeSceneToGamePlaySceneCommand>());
            return Task.CompletedTask;
        }

        ContextsContainer.Get<CameraService>().ShowHomeCameraAndEnableInput();
        CommandExecutor.QueueCommand(CommandPool.GetCommand<HomeWelcomingSequenceCommand>());
        return Task.CompletedTask;
    }
}
