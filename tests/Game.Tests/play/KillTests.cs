using Game.Tests.LevelFiles;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>The game ends from one frame to the next, as when the power fails, and is started again.</summary>
public sealed class KillTests : GameRun
{
    [Theory]
    [InlineData(5)]
    [InlineData(24)]
    public void A_level_in_play_is_lost_and_can_be_tried_again(int level)
    {
        Start(level);
        Game.TapButton($"Level {level}");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");

        Restart(game =>
        {
            game.RunUntil(() => game.HasButton($"Level {level}"), "home is open");
            Assert.False(Player.GetIsLevelInProgress());
            Assert.Equal(4, Lives);
        });
    }

    [Fact]
    public void The_first_levels_are_one_lesson_that_begins_anew()
    {
        Start();
        var bot = new Bot(Game);
        for (int level = 1; level < 3; level++)
        {
            bot.Begin(level);
            bot.Win();
        }

        bot.Begin(3);
        Restart(game =>
        {
            game.RunUntil(() => game.Finger is not null, "the first level begins");
            Assert.Equal(1, Player.GetLevel());
            Assert.Equal(5, Lives);
        });
    }

    [Fact]
    public void A_won_level_stays_won_and_paid()
    {
        Start(24);
        int coins = Coins;
        Game.Open(LevelTexts.Board("RRR"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => !PlayedGame.IsPlaying, "the level is won");
        EndsWithTouchesBlocked = true;
        Restart(game =>
        {
            game.RunUntil(() => game.HasButton("Level 25"), "home is open");
            Assert.Equal(coins + 20, Coins);
            Assert.Equal(5, Lives);
        });
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Any_moment_can_be_the_last(int seed)
    {
        Start(24);
        Game.Open(LevelTexts.Board("RBYRBY\nRBYGGG"), LevelTexts.Board("RRRBBB"));
        new Monkey(Game, seed).Play(300 + seed);
        int level = Player.GetLevel();
        EndsWithTouchesBlocked = !ContextsContainer.Get<InputService>().IsActive;

        Restart(game =>
        {
            game.RunUntil(() => ContextsContainer.HomeContext is not null && (game.HasButton($"Level {Player.GetLevel()}") || game.HasButton("Claim")),
                "home is open");
            Assert.True(Player.GetLevel() >= level);
            new Monkey(game, seed).Play(100);
        });
    }
}
