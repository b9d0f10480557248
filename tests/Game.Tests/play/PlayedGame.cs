using System.Numerics;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;
using Modules.Staging;

namespace Game.Tests.Play;

/// <summary>
/// The running game in the hands of a player who has only a finger: it presses what is on the screen, and waits. What fails tells what
/// the player saw.
/// </summary>
public sealed partial class PlayedGame(HeadlessHost host)
{
    private const double ReadingSeconds = 0.5;
    private const float FingerWidth = 40;

    private (Vector2 Point, double At) _pressed = (default, double.NegativeInfinity);

    public HeadlessHost Host => host;

    public static GamePlayStateType State => InPlay<GamePlayStateManager>().CurrentState;

    /// <summary>The board in play.</summary>
    public static BasicLevel Level => InPlay<ILevelManager>().CurrentLevel;

    public static StackController Holder => InPlay<StackController>();

    public static bool IsPlaying => ContextsContainer.IsGamePlayContext && State == GamePlayStateType.ActivePlayState;

    /// <summary>The cars on the Super Undo row.</summary>
    public static IReadOnlyList<SuperUndoItem> Parked => InPlay<SuperUndoLogicHandler>().GetSuperUndoItems();

    private static LevelTrafficController Traffic => InPlay<LevelTrafficController>();

    /// <summary>No car moves or is about to, and no blocker is at work.</summary>
    public static bool IsAtRest => !Traffic.IsThereAnMovingItem() && !Traffic.IsThereAnyPendingMove() && !Level.Board.IsInMotion;

    public static bool AreBoostersAtRest => !InPlay<MagnetLogicHandler>().IsMagnetActive() && !InPlay<ShuffleWhirlpoolAnimationHandler>().IsShuffling;

    /// <summary>Begins a level that consists of these boards, whatever is on the screen.</summary>
    public void Open(params LevelFormat.Board[] boards)
    {
        Request([.. boards.Select(board => LevelModelUtils.Read(LevelFormat.LevelFile.Write(board)))]);
        RunUntil(IsReady, "the board can be played");

        bool IsReady()
        {
            foreach (string greeting in (ReadOnlySpan<string>)["Got it", "ui/button-close"]) // something on it is new, or an event shows itself before
                if (!IsPlaying && HasButton(greeting))
                    TapButton(greeting);
            return IsPlaying && Level.LevelStats.SeedId == boards[0].Seed;
        }
    }

    /// <summary>Begins a level of these boards; without any, the player's own.</summary>
    public static void Request(params List<LevelModel> boards)
    {
        new PreloadPlaySceneInHomeSceneCommand().ExecuteAsync().Forget(); // it is there at once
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
        RunUntil(() => TakesTouches && Touched(PointOf(place)).Count == 0, "the board takes touches");
        Press(PointOf(place));
    }

    /// <param name="label">A text or a picture on the button, such as "Next level" or "icons/pause".</param>
    public void TapButton(string label)
    {
        Vector2 place = default;
        RunUntil(() => ScreenSight.Find(label) is { } button && CanTouch(button, out place) && !WouldBeDoubleClick(place), $"\"{label}\" can be pressed");
        Press(place);
    }

    /// <summary>Presses the button if a finger reaches it now.</summary>
    public void TryPress(GameObject button)
    {
        if (CanTouch(button.Get<Button>()!, out var place))
            Press(place);
    }

    /// <summary>Presses whatever is there.</summary>
    public void TapAt(Vector3 place) => Press(PointOf(place));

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
        else
            FollowFinger();
    }

    /// <summary>Does what a lesson asks for, if one does.</summary>
    public void FollowFinger()
    {
        if (Finger is { } finger)
            Press(PointOf(finger.Transform.Position));
    }

    public void RunUntil(Func<bool> condition, string what, double seconds = 30)
    {
        for (double end = host.World.Time.Now + seconds; !condition(); host.Step())
            if (host.World.Time.Now > end || host.HasQuit)
                Assert.Fail($"{seconds} s passed until {what}.\n{this}");
    }

    public void Run(double seconds) => host.Run(seconds);

    private static T InPlay<T>()
        where T : class => ContextsContainer.GamePlayContext!.Container.GetInstance<T>()!;

    /// <summary>Nobody reads what a button has brought as quickly as he can click twice.</summary>
    private bool WouldBeDoubleClick(Vector2 place) =>
        host.World.Time.Now - _pressed.At < ReadingSeconds && Vector2.Distance(place, _pressed.Point) < FingerWidth;

    private void Press(Vector2 point)
    {
        _pressed = (point, host.World.Time.Now);
        host.World.Pointer.Press(point);
        host.Step();
        host.World.Pointer.Release(point);
        host.Step();
    }
}
