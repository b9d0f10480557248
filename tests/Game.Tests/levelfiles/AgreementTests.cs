using Game.Tests.Gameplay.Board;
using LevelFormat;
using LevelMaker.Play;

namespace Game.Tests.LevelFiles;

/// <summary>What the level maker proves holds in the game only if both mean the same cars when they say "free".</summary>
public sealed class AgreementTests : GameTest
{
    [Fact]
    public void The_fast_rules_free_the_same_cars_as_the_game()
    {
        var dice = new Dice(1);
        foreach (var board in BuiltInLevelTests.All.Select(level => level.Parts[^1][0]).Where(HasOnlyCarsAndWalls))
        {
            var game = new TestBoard([.. Enumerable.Range(1, board.Height).Select(row =>
                string.Concat(Enumerable.Range(0, board.Width).Select(x => Letter(board[x, board.Height - row]))))]);
            var rules = new Rules(board);
            var state = rules.Start;
            while (state.Left > 0)
            {
                var free = Enumerable.Range(0, board.Items.Length).Where(index => (rules.Free(state) & Rules.Cell(index)) != 0).ToList();
                var awake = Enumerable.Range(0, board.Items.Length).Where(index => game[index % board.Width, index / board.Width].BoardItem is { IsEnabled: true });
                Assert.True(free.SequenceEqual(awake), $"{board.Seed}, {state.Left} cars left: {game}");
                var tap = free[dice.Below(free.Count)];
                rules.Tap(ref state, Rules.Cell(tap));
                game.Tap(tap % board.Width, tap / board.Width);
            }
        }
    }

    private static bool HasOnlyCarsAndWalls(Board board) =>
        board.Elevators.Count == 0 && board.Items.All(item => item is null or Car { Key: 0 } or Wall);

    private static char Letter(Item? item) => item switch
    {
        null => '.',
        Car car => TestBoard.Colors[car.Colour],
        _ => '#',
    };
}
