using Engine.Rendering;
using Game.Tests.Gameplay.Board;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;

namespace Game.Tests.Gameplay.Teaching;

public sealed class HintTests : GameRun
{
    /// <param name="holder">The colours in the holder.</param>
    /// <param name="board">Two rows, the upper one first.</param>
    /// <param name="expected">The colour of the car that is shown.</param>
    [Theory]
    [InlineData("", "Y.Y R.B", "RB")]      // near the exit, either of them
    [InlineData("GG", "..G R.B", "G")]     // completes three, however far
    [InlineData("GGR", "..G R.B", "G")]
    [InlineData("R", "..G R.B", "R")]      // makes a pair
    [InlineData("GGG", "..G R.B", "RB")]   // three are about to leave: a fourth is no help
    [InlineData("GG", ".G. #R#", "R")]     // nobody can be sent who has no road
    public void The_car_that_helps_most_is_shown(string holder, string board, string expected)
    {
        var test = new TestBoard(board.Split(' '));
        var parked = holder.Select(color =>
        {
            var item = new StackItem();
            item.SetId(TestBoard.Colors.IndexOf(color));
            return item;
        }).ToList();
        var places = new BoardPositionInfoProvider();
        places.SetCellGrid(test.Grid);

        var shown = Enumerable.Range(0, 30).Select(_ => TestBoard.Color(new HintChoice(test.Grid, parked, places).Choose()!));

        Assert.Equal(expected.Order(), shown.Distinct().Order());
    }

    [Fact]
    public void A_car_jumps_after_ten_idle_seconds_until_the_player_acts()
    {
        Start(10);
        Game.Open(LevelTexts.Board("RRRBBB"));
        Game.Run(9.8);
        Assert.False(IsHintShown);
        Game.Run(0.6);
        Assert.True(IsHintShown);

        Game.Tap(0, 0);
        Assert.False(IsHintShown);
        Game.Run(10.3);
        Assert.True(IsHintShown);

        Game.TapButton("icons/pause");
        Game.Run(12);
        Assert.False(IsHintShown);
        Game.TapButton("Play on");
        Game.Run(10.5);
        Assert.True(IsHintShown);
    }

    [Fact]
    public void From_level_eleven_on_players_think_for_themselves()
    {
        Start(11);
        Game.Open(LevelTexts.Board("RRRBBB"));
        Game.Run(15);
        Assert.False(IsHintShown);
    }

    // Its shadow falls as far away as it is high: higher up it seems to fly.
    [Fact]
    public void The_car_that_hints_hops_less_than_half_a_cell_high()
    {
        Start(10);
        Game.Open(LevelTexts.Board("RRRBBB"));
        float highest = 0;
        Game.RunUntil(() => IsHintShown, "a car hints", 11);
        for (int frame = 0; frame < 90; frame++)
        {
            Game.Run(1.0 / 60);
            foreach (var cell in PlayedGame.Level.CellGrid)
                foreach (var car in cell.BoardItem?.BoardItemView?.Object.GetAllBelow<MeshRenderer>() ?? [])
                    highest = MathF.Max(highest, -car.Transform.Position.Z);
        }

        Assert.InRange(highest, 0.15f, 0.45f);
    }

    private static bool IsHintShown =>
        PlayedGame.Level.CellGrid.Any(cell => cell.BoardItem?.GetComponent<BoardItemVisualComponent>() is { Hint.Alpha: > 0 });
}
