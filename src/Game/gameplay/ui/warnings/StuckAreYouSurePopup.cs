using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>"Give up?" comes down from above, and leaves upwards into play or downwards into the loss.</summary>
public sealed class StuckAreYouSurePopup(PlayOnLogicHandler playOn, IPlayerService player, ILevelModelService levels, ILevelManager levelManager) : PopUp
{
    private List<AreYouSureContainer> _areYouSureContainers = [];
    private PanelView _container = null!;

    private static FailFlowAnimationConfig Config => FailFlowAnimationConfig.Default;

    /// <summary>Back to play: the darkness goes with it.</summary>
    public Task HideWithMoveUp()
    {
        var model = Config.StuckAreYouSure;
        return Sequence.On(Object)
            .Insert(model.ExitDelay, _container.Object.MoveLocalYTo(Beyond, model.ExitDuration).With(model.ExitEase))
            .Insert(Config.StuckAreYouSureContineBackgroundDelay, Dimmer.FadeTo(0, Config.StuckAreYouSureContineBackgroundDuration))
            .Wait();
    }

    /// <summary>The level is lost; the next question follows in the dark.</summary>
    public Task HideWithMoveDown()
    {
        StaysDark = true;
        return _container.Object.MoveLocalYTo(-Beyond, Config.StuckAreYouSureMoveDownDuration)
            .With(Config.StuckAreYouSureMoveDownAnimationCurve).After(Config.StuckAreYouSureMoveDownDelay).Wait();
    }

    protected override UIElement Build()
    {
        var reason = levelManager.CurrentLevel.LevelWinLoseHandler.GetLevelWinLoseReason();
        var playOnButton = PlayOnButton.Create("Play on", reason, playOn, () => { });
        var giveUpButton = QuietButton("Give up", () => { });
        var mood = levels.GetLevelDifficulty(player.GetLevel()).ToMood();
        _areYouSureContainers = AreYouSureContainers.Create(mood, playOnButton, giveUpButton);
        _container = Panel("Give up?", mood,
            [.. _areYouSureContainers.Select(container => container.Object.Get<Flow>()!), playOnButton, giveUpButton]);
        return _container;
    }

    protected override void OnShow()
    {
        var command = CommandPool.GetCommand<LevelFailedIterateAreYouSureContainersCommand>();
        command.AreYouSureContainers = _areYouSureContainers;
        CommandExecutor.QueueCommand(command);
    }

    protected override Sequence Come(GameObject panel) => Sequence.On(panel).Append(_container.Object
        .MoveLocalYTo(0, Config.StuckAreYouSure.EnterDuration).From(Beyond).With(Config.StuckAreYouSureEnterAnimationCurve));

    /// <summary>It has left already.</summary>
    protected override Sequence Go(GameObject panel) => Sequence.On(panel);

    private float Beyond => ScreenMarkers.Top(_container.Size.Y + 2);
}
