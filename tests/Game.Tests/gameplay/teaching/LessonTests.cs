using Engine.Rendering;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Teaching;

public sealed class LessonTests : GameRun
{
    private const double Soon = 1;

    private static int CarsOnBoard => PlayedGame.Level.CellGrid.Count(cell => cell.BoardItem is { CanPreventLevelEnd: true });

    private static IReadOnlyList<SuperUndoItem> Parked => ContextsContainer.Get<SuperUndoLogicHandler>().GetSuperUndoItems();

    [Fact]
    public void A_new_player_is_shown_three_taps()
    {
        Start();
        Game.Run(Soon);
        int cars = CarsOnBoard;
        Assert.True(CarAt(2, 3).Get<SortingGroup>() is { IsEnabled: true }, "The car is not lit.");
        Game.TapAt(CarAt(3, 3).Transform.Position);
        Game.TapAt(CarAt(4, 5).Transform.Position);
        Game.TapButton("icons/pause");
        Assert.Equal((cars, GamePlayStateType.GamePauseState), (CarsOnBoard, PlayedGame.State));

        Disturb();
        for (int tap = 1; tap <= 3; tap++)
        {
            Game.FollowFinger();
            Game.Run(0.1);
            Assert.Equal(cars - tap, CarsOnBoard);
        }

        Game.RunUntil(() => PlayedGame.IsPlaying, "play goes on", Soon);
        Game.Tap(2, 4);
        Game.Run(3);
        Assert.Equal((cars - 4, 1), (CarsOnBoard, PlayedGame.Holder.GetStackItemsCount()));
    }

    [Fact]
    public void After_the_first_Super_Undo_a_parked_car_is_sent_back()
    {
        Start(24);
        Game.Open(LevelTexts.Board("RRBBYY\nRBYGGG"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.Run(3);
        SignalBus.Get<SuperUndoBoosterSignal>().Invoke();
        ContextsContainer.Get<SuperUndoBoosterTutorialSystem>().ActivateSuperUndoBoosterTutorial();
        Game.Run(3);
        int cars = CarsOnBoard;
        Game.TapAt(CarAt(3, 0).Transform.Position);
        Disturb();
        Assert.Equal((cars, 3, false), (CarsOnBoard, Parked.Count, PlayedGame.IsPlaying));

        Game.FollowFinger();
        Game.Run(3);

        Assert.Equal((2, 1, true), (Parked.Count, PlayedGame.Holder.GetStackItemsCount(), PlayedGame.IsPlaying));
        Game.Tap(3, 0);
        Assert.Equal(cars - 1, CarsOnBoard);
    }

    /// <summary>A level that begins in another way, or home, must not inherit the lesson.</summary>
    [Fact]
    public void A_lesson_ends_with_its_board()
    {
        Start();
        Game.Run(Soon);
        Player.SetLevel(24);

        Game.Open(LevelTexts.Board("RRR"));

        Game.Tap(0, 0);
        Game.Run(Soon);
        Assert.Equal(2, CarsOnBoard);
    }

    private static Engine.Scenes.GameObject CarAt(int x, int y) => PlayedGame.Level.CellGrid.GetAtPosition(x, y)!.BoardItem!.BoardItemView!.Object;

    private void Disturb()
    {
        Host.SetPaused(true);
        Host.SetPaused(false);
        World.Screen.Resize(1200, 700);
        Game.Run(0.1);
    }
}
