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
    private static readonly string[] WaysOn =
        ["Next level", "Give up", "Try again", "Got it", "Claim", "Collect", "Tap to continue", "ui/button-close", "icons/nav-home"];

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
            if (!Tap(board, cell))
                (rules, state) = UseFreeBooster();
            else
                rules.Tap(ref state, cell);
        }

        game.RunUntil(() => !PlayedGame.IsPlaying, "the board has ended");
    }

    private void WinBoard()
    {
        var board = Boards[PlayedGame.Level.LevelStats.SeedId];
        if (ContextsContainer.Get<IPlayerService>().GetLevel() == FirstLevels.Guided)
        {
            game.RunUntil(() => PlayedGame.IsAtRest && PlayedGame.Holder.GetStackItemsCount() == 0, "the cars of the lesson have left");
            WinFrom(Look(), board);
            return;
        }

        foreach (ulong cell in new Solver(new Rules(board)).Solve()!)
            if (!Tap(board, cell))
            {
                WinFrom(UseFreeBooster(), board); // it has changed everything
                return;
            }
    }

    /// <summary>Such boards are easy enough to be won by care alone.</summary>
    private void WinFrom((Rules Rules, BoardState State) now, Board board)
    {
        var (rules, state) = now;
        var dice = new Dice(1);
        while (!state.IsWon)
        {
            ulong next = Players.Choose(LevelMaker.Play.Player.Knowing, rules, state, rules.Free(state), ref dice);
            Tap(board, next);
            rules.Tap(ref state, next);
        }
    }

    /// <summary>False if a booster is introduced before.</summary>
    private bool Tap(Board board, ulong cell)
    {
        int index = BitOperations.TrailingZeroCount(cell);
        var place = new BoardPosition(index % board.Width, index / board.Width);
        var there = PlayedGame.Level.CellGrid.GetAtPosition(place)!;
        bool hasLeft = false;
        game.RunUntil(() => game.HasButton("Free") || (hasLeft = SendOff()), $"the car at {place} leaves");
        return hasLeft;

        // It may still be coming out of a box, along a side street or up on a lift.
        bool SendOff()
        {
            if (!game.TakesTouches || !PlayedGame.Holder.IsStackEmptyForNewItem() || there.BoardItem is not BasicCarBoardItem { IsEnabled: true } car)
                return false;
            game.Tap(place.x, place.y);
            return there.BoardItem != car;
        }
    }

    /// <summary>Presses what is introduced, taps parked cars back, and looks at the board anew.</summary>
    private (Rules Rules, BoardState State) UseFreeBooster()
    {
        game.TapButton("Free");
        game.RunUntil(() => PlayedGame.IsAtRest && PlayedGame.AreBoostersAtRest, "the booster has done its work");
        while (PlayedGame.Parked is [var first, ..])
        {
            game.TapAt(first.BoardItem.BoardItemView!.Transform.Position);
            game.RunUntil(() => PlayedGame.IsAtRest, "the car is back in the holder");
        }

        return Look();
    }

    /// <summary>The board and the holder as they are now.</summary>
    private static (Rules Rules, BoardState State) Look()
    {
        var grid = PlayedGame.Level.CellGrid;
        var board = new Board("live", grid.Width, grid.Height);
        foreach (var cell in grid)
            board[cell.BoardPosition.x, cell.BoardPosition.y] = cell.BoardItem is not { } item ? null
                : item.GetComponent<BasicCarColorComponent>() is { } car ? new Car((int)car.GetCarType())
                : item.GetComponent<QuestionMarkDisappearComponent>() is { } box ? new Box((int)box.GetHidedBoardItemModel().BasicCarType)
                : new Wall();
        var rules = new Rules(board);
        var state = rules.Start;
        foreach (var car in PlayedGame.Holder.GetStackItems())
        {
            state.Holder += 1UL << (4 * car.Id);
            state.Held++;
        }

        return (rules, state);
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
