using System.Numerics;
using Game.Tests.LevelFiles;
using LevelFormat;
using LevelMaker.Play;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>Plays as quickly as the holder takes cars, and never loses: it knows every board and its solution.</summary>
public sealed class Winner(PlayedGame game)
{
    private static readonly Dictionary<string, Board> Boards =
        BuiltInLevelTests.All.SelectMany(level => level.Boards).ToDictionary(board => board.Seed);

    // Whatever stands between two levels, in no order.
    private static readonly string[] WaysOn = ["Next level", "Got it"];

    /// <summary>Presses whatever leads on until a board can be played.</summary>
    public void Begin(int level)
    {
        string[] buttons = [$"Level {level}", .. WaysOn];
        game.RunUntil(() => PlayedGame.IsPlaying || PressOneOf(buttons), $"level {level} begins");
    }

    /// <summary>Plays all boards of the level.</summary>
    public void Win()
    {
        var player = ContextsContainer.Get<IPlayerService>();
        for (int level = player.GetLevel(); player.GetLevel() == level;)
        {
            game.RunUntil(() => PlayedGame.IsPlaying, "the board can be played");
            WinBoard();
            game.RunUntil(() => !PlayedGame.IsPlaying, "the board is won");
        }
    }

    public void WinBoard()
    {
        var board = Boards[PlayedGame.Level.LevelStats.SeedId];
        foreach (ulong cell in new Solver(new Rules(board)).Solve()!)
        {
            int index = BitOperations.TrailingZeroCount(cell);
            game.RunUntil(PlayedGame.Holder.IsStackEmptyForNewItem, "the holder takes a car");
            game.Tap(index % board.Width, index / board.Width);
        }
    }

    private bool PressOneOf(string[] buttons)
    {
        foreach (string button in buttons)
            if (game.HasButton(button))
            {
                game.TapButton(button);
                break;
            }

        return PlayedGame.IsPlaying;
    }
}
