using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>Asks whether a running level shall be left.</summary>
public sealed class QuitAreYouSurePopup(IPlayerService player, ILevelModelService levels) : PopUp
{
    private List<AreYouSureContainer> _areYouSureContainers = [];

    protected override UIElement Build()
    {
        var difficulty = levels.GetLevelDifficulty(player.GetLevel());
        var stayButton = MainButton("Play on", () => { }, mood: difficulty.ToMood());
        var quitButton = QuietButton("Quit level", () => { }, mood: difficulty.ToMood());
        _areYouSureContainers = AreYouSureContainers.Create(difficulty.ToMood(), quitButton, stayButton);
        return Panel("Quit level?", difficulty.ToMood(),
            [.. _areYouSureContainers.Select(container => container.Object.Get<Flow>()!), stayButton, quitButton]).WithDifficulty(difficulty);
    }

    protected override void OnShow()
    {
        var command = CommandPool.GetCommand<LevelQuitIterateAreYouSureContainersCommand>();
        command.AreYouSureContainers = _areYouSureContainers;
        CommandExecutor.QueueCommand(command);
    }

    protected override Sequence Come(GameObject panel) => TryAgainMotion.Come(panel, 0);
}
