using System.Numerics;
using Game.Tests.LevelFiles;
using LevelFormat;
using LevelMaker.Play;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>
/// Plays the built-in levels as quickly as the holder takes cars: without a fault, because it knows every solution, or as people play.
/// </summary>
public sealed class Bot(PlayedGame game)
{
    private static readonly Dictionary<string, Board> Boards =
        BuiltInLevelTests.All.SelectMany(level => level.Boards).ToDictionary(board => board.Seed);

    // Whatever stands between two levels.
    private static readonly string[] WaysOn = ["Next level", "Give up", "Try again", "Got it"];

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

    /// <summary>Plays one board to its end, which may be a loss.</summary>
    public void PlayBoard(LevelMaker.Play.Player player, ref Dice dice)
    {
        var board = Boards[PlayedGame.Level.LevelStats.SeedId];
        var rules = new Rules(board);
        var state = rules.Start;
        while (!state.IsLost && !state.IsWon)
        {
            ulong cell = Players.Choose(player, rules, state, rules.Free(state), ref dice);
            rules.Tap(ref state, cell);
            Tap(board, cell);
        }

        game.RunUntil(() => !PlayedGame.IsPlaying, "the board has ended");
    }

    private void WinBoard()
    {
        var board = Boards[PlayedGame.Level.LevelStats.SeedId];
        var taps = new Solver(new Rules(board)).Solve()!;
        if (ContextsContainer.Get<IPlayerService>().GetLevel() == FirstLevels.Guided)
            taps.RemoveAll(cell => PlayedGame.Level.CellGrid.GetAtPosition(PlaceOf(board, cell))!.BoardItem is null); // tapped in the lesson
        foreach (ulong cell in taps)
            Tap(board, cell);
    }

    private static BoardPosition PlaceOf(Board board, ulong cell)
    {
        int index = BitOperations.TrailingZeroCount(cell);
        return new BoardPosition(index % board.Width, index / board.Width);
    }

    private void Tap(Board board, ulong cell)
    {
        var place = PlaceOf(board, cell);
        var there = PlayedGame.Level.CellGrid.GetAtPosition(place)!;
        game.RunUntil(PlayedGame.Holder.IsStackEmptyForNewItem, "the holder takes a car");
        game.RunUntil(SendOff, $"the car at {place} leaves");

        // It may still be coming out of a box, along a side street or up on a lift.
        bool SendOff()
        {
            if (there.BoardItem is not BasicCarBoardItem { IsEnabled: true } car)
                return false;
            game.Tap(place.x, place.y);
            return there.BoardItem != car;
        }
    }

    private bool PressOneOf(string[] buttons)
    {
        game.FollowFinger();
        foreach (string button in buttons)
            if (game.HasButton(button))
            {
                game.TapButton(button);
                break;
            }

        return PlayedGame.IsPlaying;
    }
}
