using System.Numerics;
using LevelFormat;
using LevelMaker.Play;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion.Holder;

namespace Game.Tests.Play;

/// <summary>
/// Full random boards under a finger that taps as fast as the game takes touches. What the level maker proves with its fast rules holds
/// only if the game plays by the same ones; and however a board ends, its cars must come to rest, each in a place of its own.
/// </summary>
public sealed class RandomBoardsTests : GameRun
{
    private const int Boards = 150; // thousands have agreed; these keep it so in a few seconds
    private const int Width = 7, Height = 8;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void The_game_and_the_fast_rules_agree_after_every_tap(ulong chance)
    {
        Start(24);
        Inventory.EarnLimitless(CurrencyType.Life, TimeSpan.FromDays(1000));
        var dice = new Dice(chance);
        int matches = 0;
        for (int seed = 0; seed < Boards; seed++)
        {
            var board = RandomBoard(seed, ref dice);
            Game.Open(board);
            var rules = new Rules(board);
            var end = Play(rules, ref dice);
            CheckRest(end);
            matches += (rules.Start.Left - end.Left - end.Held) / 3;
        }

        Assert.True(matches > Boards * 3, $"Only {matches} matches: the run hardly tested any.");
        Game.Open(RandomBoard(0, ref dice)); // one on which nothing has happened yet takes touches
    }

    private BoardState Play(Rules rules, ref Dice dice)
    {
        var state = rules.Start;
        Compare(rules, state);
        while (!state.IsLost && !state.IsWon && rules.Free(state) is var free and not 0)
        {
            ulong cell = Players.Choose(LevelMaker.Play.Player.Careless, rules, state, free, ref dice);
            int index = BitOperations.TrailingZeroCount(cell);
            Game.Tap(index % Width, index / Width);
            rules.Tap(ref state, cell);
            Compare(rules, state);
        }

        return state;
    }

    private void Compare(Rules rules, in BoardState state)
    {
        ulong free = 0;
        foreach (var cell in PlayedGame.Level.CellGrid)
            if (cell.BoardItem is { IsEnabled: true })
                free |= Rules.Cell(cell.BoardPosition.y * Width + cell.BoardPosition.x);
        if (free != rules.Free(state) || PlayedGame.Holder.IsStackEmptyForNewItem() == state.IsLost)
            Assert.Fail($"The rules free {rules.Free(state):X}, the game {free:X}; the holder should have {state.Held}.\n{Game}");
    }

    private void CheckRest(BoardState end)
    {
        var expected = end.IsWon ? GamePlayStateType.WinState : end.IsLost ? GamePlayStateType.StuckState : GamePlayStateType.ActivePlayState;
        int held = end.Held;
        Game.RunUntil(() => PlayedGame.State == expected, $"the game is in {expected}");
        Game.RunUntil(() => PlayedGame.IsAtRest && PlayedGame.Holder.GetStackItemsCount() == held, $"the board rests, {held} cars in the holder");
        var seated = PlayedGame.Holder.GetStackItems();
        Assert.Equal(held, seated.Count);
        for (int place = 0; place < seated.Count; place++)
        {
            var there = seated[place].BoardItem.BoardItemView!.Transform.Position;
            if (Vector3.Distance(StackView.PositionInRow(place, StackView.PlaceY), there) > 0.001f)
                Assert.Fail($"The car in place {place} stands at {there}.\n{Game}");
        }

        Assert.DoesNotContain(PlayedGame.Level.CellGrid, cell => cell.PathProperties.IsBlocked());
        Assert.Equal(BitOperations.PopCount(end.Cars), PlayedGame.Level.CellGrid.Count(cell => cell.BoardItem is { CanPreventLevelEnd: true }));
    }

    private static Board RandomBoard(int seed, ref Dice dice)
    {
        int colours = 3 + dice.Below(8), walls = dice.Below(12);
        var items = Enumerable.Repeat<Item?>(new Wall(), walls).ToList();
        while (items.Count <= Width * Height - 3)
            items.AddRange(Enumerable.Repeat(new Car(dice.Below(colours)), 3));
        items.AddRange(new Item?[Width * Height - items.Count]);
        dice.Shuffle(items);
        var board = new Board($"random-{seed}", Width, Height);
        items.CopyTo(board.Items);
        return board;
    }
}
