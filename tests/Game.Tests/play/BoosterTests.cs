using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Game.Tests.LevelFiles;
using LevelFormat;
using LevelMaker.Play;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>Boosters at any moment, on boards with all that can stand there: whatever they meet, every car ends in a place of its own.</summary>
public sealed class BoosterTests : GameRun
{
    private const int Boards = 40;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_board_stays_sound_whenever_boosters_are_used(ulong chance)
    {
        Start(50);
        Inventory.Earn(CurrencyType.Coin, 1_000_000);
        Inventory.EarnLimitless(CurrencyType.Life, TimeSpan.FromDays(1000));
        var dice = new Dice(chance);
        int[] uses = new int[4];
        for (int seed = 0; seed < Boards; seed++)
        {
            var board = RandomBoardsTests.RandomBoard(seed, ref dice);
            RandomBlockers.AddTo(board, ref dice);
            Game.Open(board);
            for (int step = 0; step < 60 && PlayedGame.IsPlaying; step++)
            {
                if (dice.Below(4) == 0)
                    Use(dice.Below(4), uses);
                else
                    Game.PressAnyCar(dice.Below(1000));
                Game.Run(dice.Below(20) / 60f);
                if (dice.Below(8) == 0)
                    CheckRest();
            }

            CheckRest();
        }

        Assert.All(uses, count => Assert.True(count > Boards / 3, $"Used {string.Join(", ", uses)} times: the run hardly tested any."));
    }

    /// <summary>Whoever wants two of them can wait; Undo is meant to be pressed again and again.</summary>
    [Theory]
    [InlineData(CurrencyType.Undo, 2)]
    [InlineData(CurrencyType.SuperUndo, 1)]
    [InlineData(CurrencyType.Magnet, 1)]
    public void A_double_click_costs_one_booster(CurrencyType booster, int uses)
    {
        Start(50);
        Inventory.Earn(booster, 3);
        int before = Inventory.GetVisibleCurrencyAmountByType(booster);
        Game.Open(LevelTexts.Board("RBYGVO\nRBYGVO\nRBYGVO"));
        for (int x = 0; x < 6; x++)
            Game.Tap(x, 0);
        Game.Run(2);
        var button = ContextsContainer.Get<GamePlayUI>().Boosters.GetBoosterButton(booster).Object;
        Game.TryPress(button);
        Game.Run(0.15);
        Game.TryPress(button);
        Assert.Equal(before - uses, Inventory.GetVisibleCurrencyAmountByType(booster));
        Game.Run(2);
        Game.TryPress(button);
        Assert.Equal(before - uses - 1, Inventory.GetVisibleCurrencyAmountByType(booster));
    }

    /// <summary>Every other one is the second half of a double click, and mustn't hold up the next.</summary>
    [Fact]
    public void Steady_clicks_go_on_using_the_stock()
    {
        Start(50);
        Inventory.Earn(CurrencyType.Magnet, 6);
        int before = Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet);
        Game.Open(LevelTexts.Board("RBYGVO\nRBYGVO\nRBYGVO"));
        for (int x = 0; x < 6; x++)
            Game.Tap(x, 0);
        Game.Run(2);
        var button = ContextsContainer.Get<GamePlayUI>().Boosters.GetBoosterButton(CurrencyType.Magnet).Object;
        for (int click = 0; click < 8; click++)
        {
            Game.TryPress(button);
            Game.Run(0.4);
        }

        Assert.Equal(before - 4, Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Magnet));
    }

    /// <summary>They were meant for the stock.</summary>
    [Fact]
    public void Quick_clicks_on_Undo_buy_nothing_when_the_stock_ends()
    {
        Start(50);
        Inventory.Earn(CurrencyType.Coin, 1000);
        Game.Open(LevelTexts.Board("RBYGVO"));
        for (int x = 0; x < 6; x++)
            Game.Tap(x, 0);
        Game.Run(2);
        int coins = Coins;
        var button = ContextsContainer.Get<GamePlayUI>().Boosters.GetBoosterButton(CurrencyType.Undo).Object;
        for (int click = 0; click < 9; click++)
        {
            Game.TryPress(button);
            Game.Run(0.15);
        }

        Assert.Equal((0, coins), (Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Undo), Coins));
    }

    /// <summary>They would cover the next car in the holder.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_signs_of_Undo_leave_with_a_car_that_is_sent_elsewhere(bool isParked)
    {
        Start(50);
        Game.Open(LevelTexts.Board("RRRBBB"));
        Game.Tap(0, 0);
        Game.Tap(isParked ? 3 : 1, 0);
        Game.Run(2);
        if (isParked)
        {
            Press(CurrencyType.SuperUndo);
            Game.Run(2);
            TapParked();
            Game.Run(2);
        }

        Press(CurrencyType.Undo);
        Game.Run(0.1);
        Assert.True(IsUndoShown());
        if (isParked)
            TapParked(); // the other one moves up
        else
            Press(CurrencyType.Magnet);
        Game.Run(1);
        Assert.False(IsUndoShown());

        void TapParked() => Game.TapAt(PlayedGame.Parked[0].BoardItem.BoardItemView!.Transform.Position);

        bool IsUndoShown() => Signs("board/ring").Any();
    }

    /// <param name="seconds">Between the last tap and Undo: the car is still on the board, in the air, or in its place.</param>
    [Theory]
    [InlineData(0.4, false)]
    [InlineData(0.75, false)]
    [InlineData(2, false)]
    [InlineData(2, true)]
    public void The_arrows_of_Undo_lie_on_the_way_that_the_car_takes(double seconds, bool isParked)
    {
        Start(50);
        Game.Open(LevelTexts.Board("####..R\n####.##\nRBY#.##"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.Run(2);
        if (isParked)
        {
            Press(CurrencyType.SuperUndo);
            Game.Run(2);
        }

        var car = (isParked ? PlayedGame.Parked[0].BoardItem : PlayedGame.Level.CellGrid.GetAtPosition(6, 2)!.BoardItem!).BoardItemView!.Transform;
        Game.TapAt(car.Position);
        Game.Run(seconds);
        List<Vector3> driven = [car.Position];
        Press(CurrencyType.Undo);
        var arrows = Signs("board/chevron").Select(static arrow => arrow.Transform.Position).ToList();
        for (int frame = 0; frame < 120; frame++, Game.Host.Step())
            driven.Add(car.Position);

        Assert.All(arrows, arrow => Assert.Contains(driven, place => Vector3.Distance(place, arrow) < 0.3f));
        Assert.All(driven, place => Assert.Contains(arrows, arrow => Vector3.Distance(place, arrow) < 0.5f));
    }

    private void Press(CurrencyType booster) => Game.TryPress(ContextsContainer.Get<GamePlayUI>().Boosters.GetBoosterButton(booster).Object);

    private IEnumerable<SpriteRenderer> Signs(string sprite) => World.Scenes.Find(SceneNames.GamePlay)!.Roots
        .SelectMany(static root => root.GetAllBelow<SpriteRenderer>()).Where(sign => sign.Sprite == Art.Get(sprite));

    /// <summary>Presses the button, and checks that a use took one from the stock, or its price, and anything else took nothing.</summary>
    private void Use(int booster, int[] uses)
    {
        var button = ContextsContainer.Get<GamePlayUI>().Boosters.GetBoosterButton(BoostersDataService.All[booster]);
        var before = (Inventory.GetVisibleCurrencyAmountByType(button.CurrencyType), Coins);
        int used = Uses(booster);
        Game.TryPress(button.Object);
        used = Uses(booster) - used;
        uses[booster] += used;
        var expected = used == 0 ? before
            : before.Item1 > 0 ? before with { Item1 = before.Item1 - 1 }
            : before with { Coins = before.Coins - 300 - 150 * booster };
        Assert.Equal(expected, (Inventory.GetVisibleCurrencyAmountByType(button.CurrencyType), Coins));
    }

    private static int Uses(int booster) => PlayedGame.Level.BoosterManager.BoosterStats is var stats
        ? booster switch { 0 => stats.UndoUsage, 1 => stats.ShuffleUsage, 2 => stats.SuperUndoUsage, _ => stats.MagnetUsage }
        : 0;

    private void CheckRest()
    {
        Game.RunUntil(() => PlayedGame.IsAtRest && PlayedGame.AreBoostersAtRest
            && PlayedGame.Holder.GetNonMatchingStackItemsCount() == PlayedGame.Holder.GetStackItemsCount(), "the board rests");
        Game.Run(0.05);
        if (!PlayedGame.IsPlaying)
            return;
        if (PlayedGame.Holder.GetNonMatchingStackItemsCount() >= HolderRules.StackCapacity)
            Assert.Fail($"The holder is full, and nobody says so.\n{Game}");
        var left = new Dictionary<BasicCarType, int>();
        foreach (var cell in PlayedGame.Level.CellGrid)
        {
            if (cell.BoardItem is BasicCarBoardItem car)
            {
                CheckPlace(car, cell.WorldPosition, cell);
                if (!cell.OcuppyLocker.IsLockedBy(car) || car.GetComponent<BoardItemUndoComponent>()!.IsInUndo)
                    Assert.Fail($"The car at {cell.BoardPosition} does not hold its cell.\n{Game}");
                if (car.GetComponent<IBoardItemVisual>() is BoardItemVisualComponent { Emoji: { } face } && face.IsAwake != car.IsEnabled)
                    Assert.Fail($"The car at {cell.BoardPosition} {(car.IsEnabled ? "can leave, but sleeps" : "is awake, but can't leave")}.\n{Game}");
                Count(car);
            }

            foreach (var color in (cell.BoardItem?.GetComponent<ICarHolder>()?.GetCarTypes() ?? [])
                .Concat(cell.OverBoardItem?.GetComponent<ICarHolder>()?.GetCarTypes() ?? []))
                left[color] = left.GetValueOrDefault(color) + 1;
            if (cell.PathProperties.IsBlocked())
                Assert.Fail($"The gate at {cell.BoardPosition} stays closed.\n{Game}");
        }

        var superUndo = ContextsContainer.Get<SuperUndoLogicHandler>();
        var row = superUndo.GetSuperUndoItems();
        for (int place = 0; place < row.Count; place++)
        {
            CheckPlace(row[place].BoardItem, superUndo.GetItemWorldPosition(row[place].InstanceId), $"parking place {place}");
            Count(row[place].BoardItem);
        }

        var seated = PlayedGame.Holder.GetStackItems();
        if (PlayedGame.Holder.GetStackItemsCount() != seated.Count)
            Assert.Fail($"{seated.Count} cars sit in the holder, {PlayedGame.Holder.GetStackItemsCount()} have a place there.\n{Game}");
        for (int place = 0; place < seated.Count; place++)
            CheckPlace(seated[place].BoardItem, StackView.PositionInRow(place, StackView.PlaceY), $"holder place {place}");
        foreach (var (color, count) in left)
            if (PlayedGame.Level.LevelStatusFollower.GetCarCountInBoard(color) != count)
                Assert.Fail($"{count} {color} cars are left, {PlayedGame.Level.LevelStatusFollower.GetCarCountInBoard(color)} were counted.\n{Game}");
        CheckRoads();

        void Count(IBoardItem car)
        {
            var color = car.GetComponent<BasicCarColorComponent>()!.GetCarType();
            left[color] = left.GetValueOrDefault(color) + 1;
        }
    }

    private void CheckPlace(IBoardItem car, Vector3 place, object name)
    {
        var there = car.BoardItemView!.Transform;
        if (Vector3.Distance(there.Position, place) > 0.001f || MathF.Abs(there.LocalScale.X - 1) > 0.001f && name is Cell)
            Assert.Fail($"The car of {name} stands at {there.Position}, {there.LocalScale} large.\n{Game}");
    }

    /// <summary>A flood from the start finds the same free cars.</summary>
    private void CheckRoads()
    {
        var before = Free();
        PlayedGame.Level.MazePathFinder.FindPathAnew();
        var after = Free();
        if (!before.SequenceEqual(after))
            Assert.Fail($"Free were {string.Join(" ", before)} but should be {string.Join(" ", after)}.\n{Game}");
    }

    private static List<BoardPosition> Free() =>
        [.. PlayedGame.Level.CellGrid.Where(cell => cell.BoardItem is { IsEnabled: true }).Select(cell => cell.BoardPosition)];
}
