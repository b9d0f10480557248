using System.Numerics;
using Game.Tests.LevelFiles;
using LevelMaker.Play;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>Loses, quits, runs out of lives and time, and always finds a way on, whatever else goes wrong on it.</summary>
public sealed class ClumsyPlayerTests : GameRun
{
    private const string SevenColours = """
        RBYGVOP
        RBYGVOP
        RBYGVOP
        """;

    /// <summary>Just below it the next car's tail begins.</summary>
    [Fact]
    public void A_finger_on_the_mouth_of_a_car_means_that_car()
    {
        Start(24);
        Game.Open(LevelTexts.Board(string.Join('\n', Enumerable.Repeat("RBYGVOP", 8))));
        foreach (var cell in PlayedGame.Level.CellGrid)
        {
            var mouth = World.Camera!.WorldToScreen(cell.WorldPosition - new Vector3(0, 0.38f, 0));
            var ray = World.Camera.ScreenToRay(new Vector2(mouth.X, mouth.Y));
            Assert.Equal(cell.BoardPosition, ContextsContainer.Get<GamePlayItemColliderProvider>().Find(ray)?.BoardPosition);
        }
    }

    [Fact]
    public void A_double_click_on_a_button_sends_no_car()
    {
        Start(24);
        Game.Open(LevelTexts.Board(string.Join('\n', Enumerable.Repeat("RBYGVOP", 8))));
        Game.TapButton("icons/pause");
        Game.TapButton("Quit level");
        Game.TapButton("Quit level");
        Game.TapButton("Try again");
        ClickAgain();
        Assert.Equal(0, PlayedGame.Holder.GetStackItemsCount());
        ClickAgain();
        Assert.Equal(1, PlayedGame.Holder.GetStackItemsCount());

        void ClickAgain()
        {
            World.Pointer.Press(World.Pointer.Position);
            Host.Step();
            World.Pointer.Release(World.Pointer.Position);
            Host.Run(1);
        }
    }

    /// <param name="broken">A message whose last listener fails each time, as a feature with a fault would.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(typeof(LevelLoseSignal))]
    [InlineData(typeof(LevelWinSignal))]
    [InlineData(typeof(LevelIncreasedSignal))]
    [InlineData(typeof(OnLevelStartedSignal))]
    [InlineData(typeof(ContextChangedSignal))]
    [InlineData(typeof(SceneIsChangingSignal))]
    public void There_is_a_way_on_from_everywhere(Type? broken)
    {
        Start(24);
        Inventory.Earn(CurrencyType.Coin, 10_000);
        if (broken is not null)
        {
            ExpectFailure(broken.Name);
            ((Signal)SignalBus.Bus.Bind(broken)).Subscribe(() => throw new InvalidOperationException($"{broken.Name} was not understood"));
        }

        GetStuck();
        Game.TapButton("Add Space");
        PlayOn();

        GetStuck();
        Game.TapButton("Give up");
        Game.TapButton("Play on"); // the warning worked
        PlayOn();

        GetStuck();
        Game.TapButton("Give up");
        Game.TapButton("Give up");
        Game.TapButton("Try again");
        PlayOn();

        Game.TapButton("icons/pause");
        Game.TapButton("Play on");
        PlayOn();

        Game.TapButton("icons/nav-settings/plain");
        Game.TapButton("icons/nav-home/plain");
        Game.TapButton("Play on");
        PlayOn();

        Game.TapButton("icons/pause");
        Game.TapButton("Quit level");
        Game.TapButton("Quit level");
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, Lives);
        Game.TapButton("Try again");
        Game.TapButton("Refill");
        Game.TapButton("Home");
        Game.TapButton("Level 24");
        PlayOn();

        PlayedGame.Level.LevelTimer.AddTime(-PlayedGame.Level.LevelTimer.RemainingTime);
        Game.TapButton("Add Time");
        PlayOn();

        Game.Open(LevelTexts.Board("RRR"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.TapButton("Next level");
        PlayOn();
        Assert.Equal(25, Player.GetLevel());
    }

    /// <summary>Whoever loses often gets other boards, and easier ones; whoever runs out of lives comes back later.</summary>
    [Fact]
    public void An_ordinary_player_gets_on()
    {
        const int First = 40, Last = 60;
        Start(First);
        var bot = new Bot(Game);
        var dice = new Dice(1);
        int boards = 0;
        for (; Player.GetLevel() < Last; boards++)
        {
            if (Lives == 0)
                Clock.Advance(TimeSpan.FromHours(1));
            bot.Begin(Player.GetLevel());
            bot.PlayBoard(LevelMaker.Play.Player.Average, ref dice);
        }

        bot.Begin(Last);
        Assert.InRange(boards, Last - First + 1, 10 * (Last - First));
    }

    /// <summary>A level file without cells, as the first board or as one that follows.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_board_that_cannot_be_built_leads_home_and_costs_nothing(bool isSecond)
    {
        Start(24);
        int lives = Lives;
        ExpectFailure("Object reference");
        var broken = new LevelModel { LevelId = "broken", GridWidth = 7, GridHeight = 8, CellGridModel = null! };
        var good = LevelModelUtils.Read(LevelFormat.LevelFile.Write(LevelTexts.Board("RRR")));
        PlayedGame.Request(isSecond ? [good, broken] : [broken]);
        for (int x = 0; x < 3 && isSecond; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => ContextsContainer.IsHomeContext && Game.HasButton("Level 24"), "home takes touches");

        Assert.Equal((lives, false), (Lives, Player.GetIsLevelInProgress()));
        PlayedGame.Request();
        PlayOn();
    }

    private void GetStuck()
    {
        Game.Open(LevelTexts.Board(SevenColours));
        for (int x = 0; x < 7; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => PlayedGame.State == GamePlayStateType.StuckState, "the level is lost");
    }

    /// <summary>Not only does the board come back: a car answers the finger.</summary>
    private void PlayOn()
    {
        Game.RunUntil(() => PlayedGame.IsPlaying, "play goes on");
        var car = PlayedGame.Level.CellGrid.First(cell => cell.BoardItem is { IsEnabled: true });
        Game.Tap(car.BoardPosition.x, car.BoardPosition.y);
        Assert.True(car.BoardItem is null, $"The car at {car.BoardPosition} does not answer.\n{Game}");
    }
}
