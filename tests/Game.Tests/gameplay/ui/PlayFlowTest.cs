using System.Numerics;
using System.Text;
using Engine.Scenes;
using Engine.Staging;
using Engine.Storage;
using Game.Tests.Application;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;
using Modules.Staging;

namespace Game.Tests.Gameplay.UI;

/// <summary>A level of the real game, played with a finger that finds buttons by what they say.</summary>
public abstract class PlayFlowTest : GameRun
{
    protected PlayFlowTest() => Start(24);

    protected static GamePlayStateType State => ContextsContainer.Get<GamePlayStateManager>().CurrentState;

    protected static BasicLevel Level => ContextsContainer.Get<ILevelManager>().CurrentLevel;

    protected static InventoryService Inventory => ContextsContainer.Get<InventoryService>();

    protected static int Coins => Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Coin);

    protected static int Lives => Inventory.GetVisibleCurrencyAmountByType(CurrencyType.Life);

    protected static bool IsOpen(string popUp) => ContextsContainer.Get<IPopUpService>().IsPopUpOpen(popUp);

    protected void Play(string script) => Host.Await(new StagePlayer(World, new GameStage(World)).Play(script), 60);

    /// <summary>Seven cars of seven colours.</summary>
    protected void GetStuck()
    {
        PlayRow(0, 1, 2, 3, 4, 5, 6);
        Host.RunUntil(() => IsOpen("StuckPopup"), 8);
        Host.Run(1);
    }

    protected void WinLevel()
    {
        PlayRow(0, 0, 0);
        Host.RunUntil(() => IsOpen("LevelCongratsPopUp"), 8);
    }

    /// <summary>Presses the button with this text on the top pop-up.</summary>
    protected void Tap(string label)
    {
        var buttons = World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<Button>());
        var button = buttons.Where(button => button.IsRaycastable && button.Face?.Get<ButtonFace>()?.Text == label).MaxBy(button => button.RaycastOrder);
        Assert.True(button is not null, $"There is no button \"{label}\".");
        Tap(button.Transform.Position);
    }

    protected void Tap(Vector3 place)
    {
        var point = World.Camera!.WorldToScreen(place);
        World.Pointer.Press(new Vector2(point.X, point.Y));
        Host.Run(0.05);
        World.Pointer.Release(new Vector2(point.X, point.Y));
        Host.Run(0.05);
    }

    /// <summary>The board is there, and a finger reaches it.</summary>
    protected void AssertPlaying()
    {
        Host.Run(1);
        Assert.Equal(GamePlayStateType.ActivePlayState, State);
        var input = ContextsContainer.Get<InputService>();
        Assert.True(input is { IsActive: true, IsInputSystemEnabled: true });
        Assert.DoesNotContain(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<PopUp>()), _ => true);
    }

    /// <summary>Opens a board with one row of cars in these colours and taps them all.</summary>
    protected void PlayRow(params int[] colors)
    {
        var cells = colors.Select((color, x) =>
            """{"$type":"CM","BP":{"$type":"BPM","x":X,"y":1},"BIM":{"$type":"BCBIM","CRT":COLOR,"BIT":0}}""".Replace("X", $"{x}").Replace("COLOR", $"{color}"));
        string board = """{"$type":"LM","LID":"Level 24","GW":7,"GH":8,"CGM":{"$type":"CGM","H":8,"W":7,"CMS":[CELLS]}}"""
            .Replace("CELLS", string.Join(',', cells));
        string file = Path.GetTempFileName();
        SafeFile.Write(file, Encoding.UTF8.GetBytes(board));
        Play($"board {file}");
        File.Delete(file);
        for (int x = 0; x < colors.Length; x++)
            Play($"tapcell {x} 1\nwait 0.1");
    }
}
