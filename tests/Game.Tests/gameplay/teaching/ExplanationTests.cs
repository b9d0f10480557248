using Game.Tests.Play;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Teaching;

public sealed class ExplanationTests : GameRun
{
    private const int Level = 24;

    private static string[] Open => [.. new[] { nameof(NewBlockerIntroPopUp), nameof(StackOrderTutorialPopup), nameof(CollectibleTutorialPopup) }
        .Where(ContextsContainer.Get<IPopUpService>().IsPopUpOpen)];

    [Fact]
    public void What_is_new_is_explained_one_after_another_while_the_clock_rests()
    {
        Start(Level);
        ExplainAllAt(Level);
        Game.TapButton($"Level {Level}");

        foreach (string popUp in new[] { nameof(NewBlockerIntroPopUp), nameof(StackOrderTutorialPopup), nameof(CollectibleTutorialPopup) })
        {
            Game.RunUntil(() => Open is [var open] && open == popUp, $"{popUp} opens");
            Host.SetPaused(true);
            Host.SetPaused(false);
            World.Screen.Resize(1200, 700);
            Game.Run(1);
            Game.TapButton("Got it");
        }

        Game.RunUntil(() => PlayedGame.IsPlaying, "play goes on", 1);
        Assert.Equal(PlayedGame.Level.LevelStats.LevelAndLevelConfigModel.LevelConfigModel.LevelDuration, PlayedGame.Level.LevelTimer.RemainingTime);
    }

    [Fact]
    public void A_blocker_is_new_only_once()
    {
        Start(Level);
        ExplainAllAt(Level);
        Game.TapButton($"Level {Level}");
        Game.RunUntil(() => Open is [nameof(NewBlockerIntroPopUp)], "the blocker is introduced");

        ContextsContainer.Get<GamePlayStateManager>().LevelInit(); // left in the middle
        Game.Run(1);

        Assert.Equal([nameof(StackOrderTutorialPopup)], Open);
        Game.TapButton("Got it");
        Game.TapButton("Got it");
        Game.RunUntil(() => PlayedGame.IsPlaying, "play goes on", 1);
        Game.Run(1);
        Assert.Empty(Open);
    }

    private static void ExplainAllAt(int level)
    {
        var configs = ContextsContainer.Get<RemoteConfigs>();
        configs.CorvelRemoteConfigs.BlockerIntroConfigModel = new() { QuestionMark = level };
        configs.FirebaseRemoteConfigs.TutorialConfigModel = new() { CarStackOrderTutorialLevel = level };
        configs.FirebaseRemoteConfigs.CollectibleTutorialConfigModel = new() { CollectibleTutorialLevel = level };
    }
}
