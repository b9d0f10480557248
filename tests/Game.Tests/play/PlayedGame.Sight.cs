using System.Numerics;
using System.Text;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;
using Modules.Staging;

namespace Game.Tests.Play;

/// <summary>What the player sees, and what is within reach.</summary>
public sealed partial class PlayedGame
{
    private const int LastFailures = 5;

    private readonly ScreenSight _sight = new(host.World);

    /// <summary>Whether a player can do something that leads on: send a car off or, wherever no board is played, press a button.</summary>
    public bool CanGoOn => Input.IsActive && (IsPlaying && !HasButton("Back to editor")
        ? Level.CellGrid.Any(cell => cell.BoardItem is { IsEnabled: true }) || Parked.Count > 0
        : Buttons.Any() || Finger is not null);

    /// <summary>Where a lesson asks for a tap.</summary>
    public GamePlayFingerView? Finger => ContextsContainer.IsGamePlayContext && !IsPlaying
        ? host.World.Scenes.Find(SceneNames.GamePlay)!.Roots.Select(root => root.GetBelow<GamePlayFingerView>()).FirstOrDefault(finger => finger is not null)
        : null;

    /// <summary>Whether the board answers.</summary>
    public bool TakesTouches => Input is { IsActive: true, IsInputSystemEnabled: true } && InputBlock.Open.Count == 0;

    private static InputService Input => ContextsContainer.Get<InputService>();

    private IEnumerable<Button> Buttons => _sight.Buttons;

    private IEnumerable<Cell> CarsInReach => !IsPlaying || !TakesTouches
        ? []
        : Level.CellGrid.Where(cell => cell.BoardItem is { IsEnabled: true } && Touched(PointOf(cell.WorldPosition)).Count == 0);

    public bool HasButton(string label) => ScreenSight.Find(label) is { } button && CanTouch(button, out _);

    public override string ToString()
    {
        var text = new StringBuilder();
        if (ContextsContainer.GamePlayContext is not null && Level.IsStarted)
            DescribeBoard(text);
        text.AppendLine($"Buttons: {string.Join(", ", Buttons.Select(ScreenSight.LabelOf))}; touches {(Input.IsActive ? "work" : "are blocked")}")
            .AppendJoin('\n', FailureLog.Current.Failures.TakeLast(LastFailures));
        return text.ToString();
    }

    private static void DescribeBoard(StringBuilder text)
    {
        text.AppendLine($"{(ContextsContainer.IsGamePlayContext ? "In play" : "At home")}, {State}");
        var grid = Level.CellGrid;
        for (int y = grid.Height - 1; y >= 0; y--)
        {
            for (int x = 0; x < grid.Width; x++)
                text.Append(Letter(grid.GetAtPosition(x, y)!.BoardItem));
            text.AppendLine();
        }

        text.AppendLine($"Holder: {string.Concat(Holder.GetStackItems().Select(item => Letter(item.BoardItem)))}");
    }

    /// <summary>As in the level texts; cars that can't drive are small.</summary>
    private static char Letter(IBoardItem? item) => item?.BoardItemView switch
    {
        null => '.',
        BasicCarBoardItemView car when item.IsEnabled => LevelFormat.Colours.Letters[(int)car.BasicCarType],
        BasicCarBoardItemView car => char.ToLowerInvariant(LevelFormat.Colours.Letters[(int)car.BasicCarType]),
        _ => '#',
    };

    private bool CanTouch(Button button, out Vector2 point) => _sight.CanTouch(button, out point);

    private List<UITouchableElement> Touched(Vector2 point) => _sight.Touched(point);

    private Vector2 PointOf(Vector3 place) => _sight.PointOf(place);
}
