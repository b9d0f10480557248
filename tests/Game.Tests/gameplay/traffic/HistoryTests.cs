using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Traffic;

/// <summary>
/// What happened on a board: a number is a car that was collected ("3+" completes a triple), M a match of these cars, U an undo, B
/// another booster, R a car that was recycled since.
/// </summary>
public sealed class HistoryTests : GameTest
{
    private readonly ActionHistory _history = new();

    [Theory]
    [InlineData("", 0)]
    [InlineData("1 2", 2)]
    [InlineData("1 2 U", 1)]
    [InlineData("1 2 U 3", 3)]
    [InlineData("1 2 U 3 U", 1)]
    [InlineData("1 2 U U", 0)]
    [InlineData("1 2 3+", 3)]           // not matched yet
    [InlineData("4 1 2 3+ M123", 0)]    // a triple ends it
    [InlineData("1 2 3+ 4 M123", 4)]
    [InlineData("1 2 3+ 4 M123 U", 0)]
    [InlineData("4 1 M1", 4)]           // whoever left is passed over
    [InlineData("1 B", 0)]
    [InlineData("1 B 2", 2)]
    [InlineData("1 2+ R2", 0)]
    public void Undo_reaches_back_to(string actions, int car)
    {
        var cars = Enumerable.Range(0, 10).Select(number => new BasicCarBoardItem { InstanceId = number }).ToArray();
        foreach (string word in actions.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word[0] == 'R')
            {
                cars[word[1] - '0'].InstanceId = 77;
                continue;
            }

            Record(
                word[0] switch
                {
                    'M' => GameActionType.Match,
                    'U' => GameActionType.UseUndo,
                    'B' => GameActionType.UseShuffle,
                    _ => word.EndsWith('+') ? GameActionType.CollectTileMatch : GameActionType.CollectTile,
                },
                action =>
                {
                    if (word[0] == 'M')
                        action.InstanceIds.AddRange(word.Skip(1).Select(number => number - '0'));
                    else if (char.IsDigit(word[0]))
                        (action.BoardItem, action.InstanceId) = (cars[word[0] - '0'], word[0] - '0');
                });
        }

        Assert.Same(car == 0 ? null : cars[car], _history.GetLastUndoableAction()?.BoardItem);
    }

    [Fact]
    public void Moves_are_letters_until_the_first_booster_or_for_99_taps()
    {
        Assert.Equal("AJJ$", Moves(() =>
        {
            Tap(0, 0);
            Tap(1, 2);
            Tap(0, 9);
            Record(GameActionType.UseMagnet);
            Tap(0, 0);
        }));
        Assert.Equal(new string('B', 99) + "£", Moves(() =>
        {
            for (int i = 0; i < 120; i++)
                Tap(0, 1);
            Record(GameActionType.UseUndo);
        }));
    }

    private static string Moves(Action play)
    {
        var log = new LevelHistory();
        log.Initialize();
        play();
        log.Dispose();
        return log.GetUserMovesString();
    }

    private void Tap(int x, int y) => Record(GameActionType.ClickBoard, action => action.BoardPosition = new BoardPosition(x, y));

    private void Record(GameActionType type, Action<GameAction>? fill = null)
    {
        var action = _history.GetNewGameAction();
        action.GameActionType = type;
        fill?.Invoke(action);
        _history.RecordGameAction(action);
    }
}
