using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>What a board has to explain before it is played: one pop-up after another, while play and the clock rest.</summary>
public sealed class TutorialPopupService(
    IPopUpService popUps,
    IPlayerService player,
    ILevelModelService levelModels,
    RemoteConfigs remoteConfigs,
    LevelServices services,
    ILevelManager levels,
    GamePlayStateManager states,
    BoostersService boosters,
    PlayableTutorialSystem firstTaps)
{
    public void OnLevelStarted(int splitIndex) => PlayLevelStartFlow(splitIndex).Forget();

    public async Task PlayLevelStartFlow(int splitIndex)
    {
        var board = levels.CurrentLevel;
        var explanations = GetExplanations(splitIndex);
        bool isBoosterNew = boosters.IsBoostersIntroductionEnabled() && boosters.IsBoosterUnlockedOnCurrentLevel();
        if (explanations.Count > 0 || isBoosterNew)
            await Explain(explanations, board);
        if (levels.CurrentLevel != board)
            return;
        if (isBoosterNew)
            boosters.OnHolderChanged(waiting: 0, isAnyOnItsWay: false, isMatchAhead: false); // it may need no car
        if (player.GetLevel() == FirstLevels.Guided)
            firstTaps.ActivateFirstLevelTutorial();
    }

    public bool ShouldShowStackOrderTutorial(int splitIndex) =>
        splitIndex == 0 && remoteConfigs.FirebaseRemoteConfigs.TutorialConfigModel.CarStackOrderTutorialLevel == player.GetLevel();

    public bool ShouldShowCollectibleTutorial() =>
        remoteConfigs.FirebaseRemoteConfigs.CollectibleTutorialConfigModel.CollectibleTutorialLevel == player.GetLevel();

    private List<PopUpArguments> GetExplanations(int splitIndex)
    {
        List<PopUpArguments> explanations = [];
        if (levelModels.TryGetBlockerTypeToIntroduce(player.GetLevel(), splitIndex, out var blocker))
            explanations.Add(new NewBlockerIntroPopUpArguments(blocker));
        if (ShouldShowStackOrderTutorial(splitIndex))
            explanations.Add(new PopUpArguments { Name = nameof(StackOrderTutorialPopup) });
        if (ShouldShowCollectibleTutorial())
            explanations.Add(new PopUpArguments { Name = nameof(CollectibleTutorialPopup) });
        return explanations;
    }

    private async Task Explain(List<PopUpArguments> explanations, BasicLevel board)
    {
        states.GamePauseState();
        try
        {
            using var touches = new InputBlock();
            await World.Current.Time.Delay(services.LevelEndAnimationConfig.LevelStartDelay);
            foreach (var explanation in explanations)
            {
                if (!IsWaiting())
                    return;
                // First of all, so that nobody sees it twice, even if the game ends meanwhile.
                if (explanation is NewBlockerIntroPopUpArguments { BoardItemType: var blocker })
                    levelModels.SaveBlockerIsIntroduced(blocker);
                await touches.LiftFor(popUps.OpenPopupAsync(explanation));
            }
        }
        finally
        {
            if (IsWaiting())
                states.EndPause();
        }

        // The player may have left the level, and may be in another one by now.
        bool IsWaiting() => levels.CurrentLevel == board && states.CurrentState == GamePlayStateType.GamePauseState;
    }
}
