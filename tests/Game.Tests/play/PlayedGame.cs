using System.Numerics;
using System.Text;
using Engine.Hosting;
using Engine.Input;
using Engine.Rendering;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.Common;
using Modules.Infrastructure;

namespace Game.Tests.Play;

/// <summary>
/// The running game in the hands of a player who has only a finger: it presses what is on the screen, and waits. What fails tells what
/// the player saw.
/// </summary>
public sealed class PlayedGame(HeadlessHost host)
{
    private const int LastFailures = 5;

    private readonly List<UITouchableElement> _touched = [];

    public static GamePlayStateType State => InPlay<GamePlayStateManager>().CurrentState;

    /// <summary>The board in play.</summary>
    public static BasicLevel Level => InPlay<ILevelManager>().CurrentLevel;

    public static StackController Holder => InPlay<StackController>();

    public static bool IsPlaying => ContextsContainer.IsGamePlayContext && State == GamePlayStateType.ActivePlayState;

    private static LevelTrafficController Traffic => InPlay<LevelTrafficController>();

    /// <summary>No car moves or is about to.</summary>
    public static bool IsAtRest => !Traffic.IsThereAnMovingItem() && !Traffic.IsThereAnyPendingMove();

    private IEnumerable<Button> Buttons => Input.UIRaycaster.Elements.OfType<Button>().Where(button => CanTouch(button, out _));

    private IEnumerable<Cell> CarsInReach => !IsPlaying || Input is not { IsActive: true, IsInputSystemEnabled: true }
        ? []
        : Level.CellGrid.Where(cell => cell.BoardItem is { IsEnabled: true } && Touched(PointOf(cell.WorldPosition)).Count == 0);

    private static InputService Input => ContextsContainer.Get<InputService>();

    private Camera Camera => host.World.Camera!;

    /// <summary>Begins a level that consists of these boards, whatever is on the screen.</summary>
    public void Open(params LevelFormat.Board[] boards)
    {
        Request([.. boards.Select(board => LevelModelUtils.Read(LevelFormat.LevelFile.Write(board)))]);
        RunUntil(() => IsPlaying && Level.LevelStats.SeedId == boards[0].Seed, "the board can be played");
    }

    /// <summary>Begins a level of these boards; without any, the player's own.</summary>
    public static void Request(params List<LevelModel> boards)
    {
        ((BasicLevelManager)InPlay<ILevelManager>()).LevelOnTrial = boards.Count == 0
            ? null
            : new LevelAndLevelConfigModel { LevelModels = boards, SelectedSeedIds = boards.ConvertAll(board => board.LevelId!) };
        if (ContextsContainer.IsGamePlayContext)
            InPlay<GamePlayStateManager>().LevelInit();
        else
            CommandExecutor.QueueCommand(new HomeSceneToGamePlaySceneCommand());
    }

    /// <summary>Presses the cell as soon as a finger reaches the board there; what it does is the game's business.</summary>
    public void Tap(int x, int y)
    {
        var place = Level.CellGrid.GetAtPosition(x, y)!.WorldPosition;
        RunUntil(() => Input is { IsActive: true, IsInputSystemEnabled: true } && Touched(PointOf(place)).Count == 0, "the board takes touches");
        Press(PointOf(place));
    }

    /// <param name="label">A text or a picture on the button, such as "Next level" or "icons/pause".</param>
    public void TapButton(string label)
    {
        Vector2 place = default;
        RunUntil(() => Find(label) is { } button && CanTouch(button, out place), $"\"{label}\" can be pressed");
        Press(place);
    }

    /// <summary>Presses whatever is there.</summary>
    public void TapAt(Vector3 place) => Press(PointOf(place));

    /// <summary>Whether a player can do something that leads on: send a car off or, wherever no board is played, press a button.</summary>
    public bool CanGoOn => Input.IsActive && (IsPlaying
        ? Level.CellGrid.Any(cell => cell.BoardItem is { IsEnabled: true }) || InPlay<SuperUndoLogicHandler>().GetSuperUndoItems().Count > 0
        : Buttons.Any());

    /// <param name="choice">Any number; equal ones press the same of what is there.</param>
    public void PressAnyButton(int choice)
    {
        if (Buttons.ToList() is { Count: > 0 } buttons)
            Press(PointOf(buttons[choice % buttons.Count].Transform.Position));
    }

    public void PressAnyCar(int choice)
    {
        if (CarsInReach.ToList() is { Count: > 0 } cars)
            Press(PointOf(cars[choice % cars.Count].WorldPosition));
    }

    public bool HasButton(string label) => Find(label) is { } button && CanTouch(button, out _);

    public void RunUntil(Func<bool> condition, string what, double seconds = 30)
    {
        for (double end = host.World.Time.Now + seconds; !condition(); host.Step())
            if (host.World.Time.Now > end || host.HasQuit)
                Assert.Fail($"{seconds} s passed until {what}.\n{this}");
    }

    public void Run(double seconds) => host.Run(seconds);

    public override string ToString()
    {
        var text = new StringBuilder();
        if (ContextsContainer.GamePlayContext is not null && Level.IsStarted)
            DescribeBoard(text);
        text.AppendLine($"Buttons: {string.Join(", ", Buttons.Select(LabelOf))}; touches {(Input.IsActive ? "work" : "are blocked")}")
            .AppendJoin('\n', FailureLog.Current.Failures.TakeLast(LastFailures));
        return text.ToString();
    }

    private static T InPlay<T>()
        where T : class => ContextsContainer.GamePlayContext!.Container.GetInstance<T>()!;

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

    private static Button? Find(string label)
    {
        foreach (var element in Input.UIRaycaster.Elements)
            if (element is Button { IsRaycastable: true } button && HasLabel(button, label))
                return button;
        return null;
    }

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

    private void Press(Vector2 point)
    {
        host.World.Pointer.Press(point);
        host.Step();
        host.World.Pointer.Release(point);
        host.Step();
    }
}
