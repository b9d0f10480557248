using Game.Tests.Application;
using Modules;

namespace Game.Tests.Play;

public sealed class WholeGameTests : GameRun
{
    private const int LastLevel = 350;

    [Fact]
    public void Every_level_can_be_won_one_after_another_from_the_first_start()
    {
        var game = new PlayedGame(Host);
        var winner = new Winner(game);
        GameStart.Begin(World);
        game.TapButton("Let's go");
        for (int level = 1; level <= LastLevel; level++)
        {
            winner.Begin(level);
            Assert.Equal(level, Player.GetLevel());
            winner.Win();
        }

        game.TapButton("Next level");
    }
}
