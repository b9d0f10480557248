using Engine.Rendering;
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

    [Fact]
    public void Who_has_seen_all_cars_wake_can_go_on()
    {
        Start(Level);
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.CollectibleTutorialConfigModel = new() { CollectibleTutorialLevel = Level };
        Game.TapButton($"Level {Level}");
        Game.RunUntil(() => Open is [nameof(CollectibleTutorialPopup)], "the explanation opens");

        double opened = World.Time.Now;
        Game.TapButton("Got it");

        Assert.InRange(World.Time.Now - opened, 4.8, 5.5);
    }

    [Theory]
    [InlineData(true, "board/question-crate")]
    [InlineData(false, "board/question-box")]
    public void The_box_is_introduced_as_it_stands_on_the_board(bool isNewBox, string picture)
    {
        Start(Level);
        ExplainAllAt(Level);
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.FeelingABTestConfig.IsNewBoxEnabled = isNewBox;
        Game.TapButton($"Level {Level}");
        Game.RunUntil(() => Open is [nameof(NewBlockerIntroPopUp)], "the box is introduced");

        var shown = World.Scenes.Loaded.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAllBelow<SpriteRenderer>());
        Assert.Contains(shown, renderer => renderer.Sprite?.Name == picture);
    }

    private static void ExplainAllAt(int level)
    {
        var configs = ContextsContainer.Get<RemoteConfigs>();
        configs.CorvelRemoteConfigs.BlockerIntroConfigModel = new() { QuestionMark = level };
        configs.FirebaseRemoteConfigs.TutorialConfigModel = new() { CarStackOrderTutorialLevel = level };
        configs.FirebaseRemoteConfigs.CollectibleTutorialConfigModel = new() { CollectibleTutorialLevel = level };
    }
}
