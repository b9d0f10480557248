using Game.Tests.Application;
using Game.Tests.LevelFiles;
using Modules.Contexts.Application.Inventory;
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

    private readonly PlayedGame _game;

    public ClumsyPlayerTests() => _game = new PlayedGame(Host);

    private static InventoryService Inventory => ContextsContainer.Get<InventoryService>();

    private static int Lives => Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Life);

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
        if (broken is not null)
        {
            ExpectFailure(broken.Name);
            ((Signal)SignalBus.Bus.Bind(broken)).Subscribe(() => throw new InvalidOperationException($"{broken.Name} was not understood"));
        }

        GetStuck();
        _game.TapButton("Add Space");
        PlayOn();

        GetStuck();
        _game.TapButton("Give up");
        _game.TapButton("Play on"); // the warning worked
        PlayOn();

        GetStuck();
        _game.TapButton("Give up");
        _game.TapButton("Give up");
        _game.TapButton("Try again");
        PlayOn();

        _game.TapButton("icons/pause");
        _game.TapButton("Play on");
        PlayOn();

        _game.TapButton("icons/nav-settings/plain");
        _game.TapButton("icons/nav-home/plain");
        _game.TapButton("Play on");
        PlayOn();

        _game.TapButton("icons/pause");
        _game.TapButton("Quit level");
        _game.TapButton("Quit level");
        Inventory.Spend(CurrencySpendReason.None, CurrencyType.Life, Lives);
        Inventory.Earn(CurrencyType.Coin, 1000);
        _game.TapButton("Try again");
        _game.TapButton("Refill");
        _game.TapButton("Home");
        _game.TapButton("Level 24");
        PlayOn();

        PlayedGame.Level.LevelTimer.AddTime(-PlayedGame.Level.LevelTimer.RemainingTime);
        _game.TapButton("Add Time");
        PlayOn();

        _game.Open(LevelTexts.Board("RRR"));
        for (int x = 0; x < 3; x++)
            _game.Tap(x, 0);
        _game.TapButton("Next level");
        PlayOn();
        Assert.Equal(25, Player.GetLevel());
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
            _game.Tap(x, 0);
        _game.RunUntil(() => ContextsContainer.IsHomeContext && _game.HasButton("Level 24"), "home takes touches");

        Assert.Equal((lives, false), (Lives, Player.GetIsLevelInProgress()));
        PlayedGame.Request();
        PlayOn();
    }

    private void GetStuck()
    {
        _game.Open(LevelTexts.Board(SevenColours));
        for (int x = 0; x < 7; x++)
            _game.Tap(x, 0);
        _game.RunUntil(() => PlayedGame.State == GamePlayStateType.StuckState, "the level is lost");
    }

    /// <summary>Not only does the board come back: a car answers the finger.</summary>
    private void PlayOn()
    {
        _game.RunUntil(() => PlayedGame.IsPlaying, "play goes on");
        var car = PlayedGame.Level.CellGrid.First(cell => cell.BoardItem is { IsEnabled: true });
        _game.Tap(car.BoardPosition.x, car.BoardPosition.y);
        Assert.True(car.BoardItem is null, $"The car at {car.BoardPosition} does not answer.\n{_game}");
    }
}
