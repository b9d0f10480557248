using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.UI;

/// <summary>A level of the real game, played with a finger that finds buttons by what they say.</summary>
public abstract class PlayFlowTest : GameRun
{
    protected PlayFlowTest(int level = 24) => Start(level);

    protected static GamePlayStateType State => PlayedGame.State;

    protected static BasicLevel Level => PlayedGame.Level;

    protected static bool IsOpen(string popUp) => ContextsContainer.Get<IPopUpService>().IsPopUpOpen(popUp);

    /// <summary>Seven cars of seven colours.</summary>
    protected void GetStuck()
    {
        PlayRow("RBYGVOP");
        Game.RunUntil(() => IsOpen("StuckPopup"), "the holder is full");
        Host.Run(1);
    }

    protected void WinLevel()
    {
        PlayRow("RRR");
        Game.RunUntil(() => IsOpen("LevelCongratsPopUp"), "the level is won");
    }

    protected void Tap(string button) => Game.TapButton(button);

    /// <summary>The board is there, and a finger reaches it.</summary>
    protected void AssertPlaying()
    {
        Host.Run(1);
        Assert.Equal(GamePlayStateType.ActivePlayState, State);
        var input = ContextsContainer.Get<InputService>();
        Assert.True(input is { IsActive: true, IsInputSystemEnabled: true });
        Assert.DoesNotContain(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<PopUp>()), _ => true);
    }

    /// <summary>Opens a board with these cars alone and taps them all.</summary>
    protected void PlayRow(string cars)
    {
        Game.Open(LevelTexts.Board(cars));
        for (int x = 0; x < cars.Length; x++)
            Game.Tap(x, 0);
    }
}
