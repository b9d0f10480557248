using Engine.Scenes;
using Game.Tests.LevelFiles;
using Modules;
using Modules.Infrastructure;

namespace Game.Tests.Play;

public sealed class WholeGameTests : GameRun
{
    private const int Levels = 350;
    private const int FirstRepeated = 301; // from here on the last fifty come again and again
    private const long MostGrowth = 500_000; // bytes

    [Fact]
    public void Every_level_can_be_won_one_after_another_from_the_first_start()
    {
        GameStart.Begin(World);
        Game.TapButton("Let's go");
        WinLevels(1, Levels);
        Game.Run(3); // the last win is celebrated
        Assert.Equal(Levels, Player.GetFirstTryLevelWinCount());
    }

    /// <summary>It runs alone because the memory of other tests would count.</summary>
    [Fact(DisableParallelization = true)]
    public void Levels_that_were_seen_before_leave_nothing_behind()
    {
        Start(FirstRepeated);
        WinLevels(FirstRepeated, Levels);
        Weigh(); // its few cars come on top of the next board's, and the pool grows once
        WinLevels(Levels + 1, Levels + 50);
        var before = Weigh();
        WinLevels(Levels + 51, Levels + 150);
        var after = Weigh();

        Assert.Equal(before with { Memory = 0 }, after with { Memory = 0 });
        Assert.InRange(after.Memory, 0, before.Memory + MostGrowth);
    }

    private void WinLevels(int first, int last)
    {
        var bot = new Bot(Game);
        for (int level = first; level <= last; level++)
        {
            bot.Begin(level);
            Assert.Equal(level, Player.GetLevel());
            bot.Win();
        }
    }

    /// <summary>What there is while a small board rests. The player then goes on with the next level.</summary>
    private Weight Weigh()
    {
        Game.Open(LevelTexts.Board("RRR"));
        Game.Run(5);
        var weight = new Weight(
            World.Scenes.Loaded.Sum(scene => scene.Roots.Sum(CountObjects)),
            SignalBus.Bus.HandlerCount,
            ContextsContainer.Get<CustomUpdater>().Count,
            ContextsContainer.Get<InputService>().UIRaycaster.Elements.Count,
            GC.GetTotalMemory(forceFullCollection: true));
        PlayedGame.Request();
        return weight;
    }

    private static int CountObjects(GameObject root) => 1 + root.Children.Sum(CountObjects);

    private sealed record Weight(int Objects, int Handlers, int Updates, int Touchables, long Memory);
}
