using Engine.Scenes;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Game.Tests.Editor;

public sealed class TestPlayTests : EditorRun
{
    [Fact]
    public void The_hundredth_test_runs_like_the_first()
    {
        Editor.LoadLevel(LevelFormat.LevelFile.Write(LevelTexts.Everything));
        var scenes = new List<WeakReference<Scene>>();
        int handlers = 0;
        long memory = 0;
        for (int i = 0; i < 100; i++)
        {
            Test();
            Assert.True(PlayedGame.IsPlaying, string.Join('\n', Said));
            scenes.Add(new(World.Scenes.Find("GamePlayScene")!));
            Author.PressAnyCar(i);
            Leave();
            if (i % 10 == 9)
                Console.Error.WriteLine($"{i} {Handlers} {GC.GetTotalMemory(true) >> 10} KB {scenes.Count(scene => scene.TryGetTarget(out _))}");
            if (i == 4)
                (handlers, memory) = (Handlers, GC.GetTotalMemory(true));
        }

        Assert.Equal(handlers, Handlers);
        Assert.InRange(GC.GetTotalMemory(true), 0, memory + 5_000_000);
    }

    private static int Handlers => SignalBus.Bus.HandlerCount;
}
