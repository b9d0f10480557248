using System.Numerics;
using LevelFormat;
using LevelMaker.Play;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.BoardItems;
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
    private const int BlockerBoards = 60;
    private const int Width = 7, Height = 8;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void The_game_and_the_fast_rules_agree_after_every_tap(ulong chance)
    {
        Start(40);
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

    /// <summary>Whatever blockers are on the way, and however hastily the finger taps while they work.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Blockers_come_to_rest_by_the_same_rules(ulong chance)
    {
        Start(40);
        Inventory.EarnLimitless(CurrencyType.Life, TimeSpan.FromDays(1000));
        var dice = new Dice(chance);
        int taps = 0;
        for (int seed = 0; seed < BlockerBoards; seed++)
        {
            var board = RandomBoard(seed, ref dice);
            RandomBlockers.AddTo(board, ref dice);
            Game.Open(board);
            var rules = new Rules(board);
            taps += PlayHastily(rules, ref dice);
        }

        Assert.True(taps > BlockerBoards * 7, $"Only {taps} taps: the run hardly tested any.");
    }

    private int PlayHastily(Rules rules, ref Dice dice)
    {
        int taps = 0;
        for (var state = rules.Start; ;)
        {
            var free = PlayedGame.Level.CellGrid.Where(cell => cell.BoardItem is BasicCarBoardItem { IsEnabled: true }).ToList();
            if (free.Count == 0 || dice.Below(3) == 0 || state.IsLost || state.IsWon)
            {
                Game.RunUntil(() => PlayedGame.IsAtRest, "the board rests");
                CompareBoards(rules, state);
                if (state.IsLost || state.IsWon || rules.Free(state) == 0)
                    return taps;
                continue;
            }

            var place = free[dice.Below(free.Count)].BoardPosition;
            ulong cell = Rules.Cell(place.y * Width + place.x);
            if ((rules.Free(state) & cell) == 0)
                Assert.Fail($"By the rules the car at {place} has no road.\n{Game}");
            var car = PlayedGame.Level.CellGrid.GetAtPosition(place)!.BoardItem;
            Game.Tap(place.x, place.y);
            if (PlayedGame.Level.CellGrid.GetAtPosition(place)!.BoardItem != car)
            {
                rules.Tap(ref state, cell);
                taps++;
            }
            else if (PlayedGame.IsAtRest) // else it may still be coming out of a box or from below a curtain
            {
                Assert.Fail($"The car at {place} does not answer.\n{Game}");
            }

            Game.Host.Run(dice.Below(20) / 60f);
        }
    }

    private void CompareBoards(Rules rules, in BoardState state)
    {
        ulong free = 0, cars = 0, boxes = 0, curtained = 0;
        foreach (var cell in PlayedGame.Level.CellGrid)
        {
            ulong bit = Rules.Cell(cell.BoardPosition.y * Width + cell.BoardPosition.x);
            free |= cell.BoardItem is BasicCarBoardItem { IsEnabled: true } ? bit : 0;
            cars |= cell.BoardItem is BasicCarBoardItem ? bit : 0;
            boxes |= cell.BoardItem is QuestionMarkBoardItem ? bit : 0;
            curtained |= cell.IsBlockedByCurtain ? bit : 0;
        }

        var expected = (rules.Free(state), state.Cars, state.Boxes, state.Curtained);
        if (expected != (free, cars, boxes, curtained))
            Assert.Fail($"Free, cars, boxes, curtained are {expected:X} by the rules, {(free, cars, boxes, curtained):X} in the game.\n{Game}");
    }

    private BoardState Play(Rules rules, ref Dice dice)
    {
        var state = rules.Start;
        Compare(rules, state);
        while (!state.IsLost && !state.IsWon && rules.Free(state) is var free and not 0)
        {
            ulong cell = Players.Choose(LevelMaker.Play.Player.Average, rules, state, free, ref dice);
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

    public static Board RandomBoard(int seed, ref Dice dice)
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
