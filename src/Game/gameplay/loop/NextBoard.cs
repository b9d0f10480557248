using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Gets ready for the next level while the player looks at a win, a loss or home.</summary>
public sealed class NextBoard(
    LevelServices services, NextGround ground, WindowGround road, Camera camera, IPlayerService player, ILevelModelService levels)
{
    private const double SecondsBetweenLooks = 0.5;

    /// <summary>Paints board and road. Who plays before it is over waits for the rest.</summary>
    public async Task PaintGround()
    {
        if (!World.Current.Backstage.HasHelpers)
            return;
        int level = player.GetLevel();
        if (await levels.Foresee(level) is not { } board || level != player.GetLevel() || player.GetIsLevelInProgress())
            return; // somebody was faster
        var walls = services.WallRenderers();
        walls.Initialize(BoardSketch.Of(board, services.LevelTrafficController));
        walls.CreateFlowersOnOutOfBoard(0);
        walls.PrepareWalls();
        var light = GroundLight.Of(levels.GetLevelDifficulty(level)).Paint;
        while (level == player.GetLevel() && !(road.IsPainted(light) && ground.IsPainted(light)))
            await World.Current.Time.NextFrame();
    }

    /// <summary>The same until the player goes on: who looks away for minutes, or pulls at the window, finds it painted all the same.</summary>
    public async Task KeepGroundPainted()
    {
        while (World.Current.Backstage.HasHelpers && ContextsContainer.IsGamePlayContext && !player.GetIsLevelInProgress())
        {
            await PaintGround();
            await World.Current.Time.Delay(SecondsBetweenLooks);
        }
    }

    /// <summary>Sets up its cars and blockers once on a plain ground, and draws all that where nobody sees it: the first time takes long.</summary>
    public async Task Rehearse()
    {
        if (await levels.Foresee(player.GetLevel()) is not { } level || player.GetIsLevelInProgress())
            return;
        var stage = new GameObject("Rehearsal").Add(HolderGround.Plain(WallStyles.Chosen));
        var chance = World.Current.Random;
        var parts = new BoardParts { Visuals = services.Boards.Visuals };
        new BoardFactory(stage, new BoardServices { Traffic = new LevelTrafficController() }, parts).Create()
            .SetUp(LevelModelUtils.Read(LevelModelUtils.Write(level)));
        World.Current.Random = chance;
        await World.Current.Backstage.Rehearse(stage, CameraView.Of(camera));
    }
}
