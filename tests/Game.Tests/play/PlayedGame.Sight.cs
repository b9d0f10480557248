using System.Numerics;
using System.Text;
using Engine.Input;
using Engine.Rendering;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>What the player sees, and what is within reach.</summary>
public sealed partial class PlayedGame
{
    private const int LastFailures = 5;

    private readonly List<UITouchableElement> _touched = [];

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

    private Camera Camera => host.World.Camera!;

    private IEnumerable<Button> Buttons => Input.UIRaycaster.Elements.OfType<Button>().Where(button => CanTouch(button, out _));

    private IEnumerable<Cell> CarsInReach => !IsPlaying || !TakesTouches
        ? []
        : Level.CellGrid.Where(cell => cell.BoardItem is { IsEnabled: true } && Touched(PointOf(cell.WorldPosition)).Count == 0);

    public bool HasButton(string label) => Find(label) is { } button && CanTouch(button, out _);

    public override string ToString()
    {
        var text = new StringBuilder();
        if (ContextsContainer.GamePlayContext is not null && Level.IsStarted)
            DescribeBoard(text);
        text.AppendLine($"Buttons: {string.Join(", ", Buttons.Select(LabelOf))}; touches {(Input.IsActive ? "work" : "are blocked")}")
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

    private static Button? Find(string label) => Input.UIRaycaster.Elements.OfType<Button>().Where(button => button.IsRaycastable && HasLabel(button, label))
        .MaxBy(button => button.OrderOnScreen);

    private static bool HasLabel(Button button, string label) =>
        button.Object.GetAllBelow<TextRenderer>().Any(text => text.Text == label)
        || button.Object.GetAllBelow<SpriteRenderer>().Any(picture => picture.Sprite?.Name == label);

    private static string LabelOf(Button button) => button.Object.GetBelow<TextRenderer>()?.Text
        ?? button.Object.GetAllBelow<SpriteRenderer>().LastOrDefault()?.Sprite?.Name ?? button.Object.Name;

    /// <summary>Whether the middle of the button is on the screen and a finger there meets it, not something above.</summary>
    private bool CanTouch(Button button, out Vector2 point)
    {
        point = PointOf(button.Transform.Position);
        var screen = host.World.Screen;
        return Input.IsActive && button.IsRaycastable && point.X > 0 && point.X < screen.Width && point.Y > 0 && point.Y < screen.Height
            && Touched(point).Contains(button);
    }

    private List<UITouchableElement> Touched(Vector2 point)
    {
        var near = Camera.ScreenToWorld(point, 0);
        _touched.Clear();
        Input.UIRaycaster.TryGetRaycastResult(_touched, new Ray(near, Vector3.Normalize(Camera.ScreenToWorld(point, 1) - near)));
        return _touched;
    }

    private Vector2 PointOf(Vector3 place)
    {
        var point = Camera.WorldToScreen(place);
        return new Vector2(point.X, point.Y);
    }
}
