using Game.Tests.Play;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Levels;

public sealed class LeavingPlayTests : GameRun
{
    /// <summary>A board that stays subscribed would answer in the next one, and keep its whole scene in memory.</summary>
    [Fact]
    public void Nothing_of_play_stays_when_its_scene_ends()
    {
        Start(level: 24);
        var before = PlayAndLeave();
        for (int i = 0; i < 3; i++)
            Assert.Equal(before, PlayAndLeave());
    }

    /// <summary>The next scene needs the room.</summary>
    [Fact]
    public void The_memory_of_play_is_free_when_its_scene_has_ended()
    {
        Start(level: 24);
        AwaitPlayScreen();
        var first = InPlay();
        PlayAndLeave();
        PlayAndLeave();
        GC.Collect();

        Assert.False(first.IsAlive);
    }

    /// <summary>The scene waits behind home for the next level.</summary>
    [Fact]
    public void Nobody_at_home_answers_to_a_booster()
    {
        Start(level: 24);
        Assert.Equal(0, SignalBus.Get<UndoBoosterSignal>().HandlerCount);
        Play();
        Assert.Equal(1, SignalBus.Get<UndoBoosterSignal>().HandlerCount);
        GoHome();
        Assert.Equal(0, SignalBus.Get<UndoBoosterSignal>().HandlerCount);
    }

    /// <summary>Whoever still waited for them would hold all touches, at home and in the next level.</summary>
    [Fact]
    public void Boards_that_slide_while_play_is_left_keep_nobody_waiting()
    {
        Start(level: 24);
        Game.Open(LevelFiles.LevelTexts.Board("RRR"), LevelFiles.LevelTexts.Board("GGG"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => PlayedGame.State == GamePlayStateType.MoveToNextSplit, "the next board slides in");
        GoHome();
        Play();
    }

    private static WeakReference InPlay() => new(ContextsContainer.GamePlayContext!.Container.GetInstance<ILevelManager>());

    private (int Handlers, int Updates) PlayAndLeave()
    {
        Play();
        GoHome();
        Host.Await(new UnloadSceneCommand { SceneName = SceneNames.GamePlay }.ExecuteAsync());
        Host.Run(1);
        var left = (SignalBus.Bus.HandlerCount, ContextsContainer.Get<CustomUpdater>().Count);
        CommandExecutor.QueueCommand(new PreloadPlaySceneInHomeSceneCommand());
        Settle();
        return left;
    }

    private void Play()
    {
        Game.Open(LevelFiles.LevelTexts.Board("RRR\nGGG"));
        Game.Tap(0, 0);
        Game.Run(1);
    }

    private void GoHome()
    {
        ContextsContainer.Get<GamePlayStateManager>().GamePlaySceneToHomeSceneState();
        Game.RunUntil(() => ContextsContainer.IsHomeContext && !CommandExecutor.IsExecuting && InputBlock.Open.Count == 0, "home takes touches");
    }
}
