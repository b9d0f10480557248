using System.Numerics;
using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>
/// What the first board of a session needs for the first time is made while the player is still at home: meshes and the reading of a level
/// on other cores, and each shader in an unseen picture of its own. Who plays before it is over finds the rest made as it is needed.
/// </summary>
public static class PlayRehearsal
{
    private const double SecondsOfWelcome = 1.5, Rest = 0.1;
    private const float PixelsPerUnit = 60;

    public static async Task Run()
    {
        if (!World.Current.Backstage.HasHelpers)
            return;
        await World.Current.Time.Delay(SecondsOfWelcome);
        var seeds = ContextsContainer.Get<ILevelModelService>().GetLevelConfigModel(ContextsContainer.Get<IPlayerService>().GetLevel()).Seeds;
        var files = ContextsContainer.Get<LevelModelPersistenceService>();
        if (seeds is [[var seed, ..], ..])
            await World.Current.Backstage.Make(() => files.GetDefaultLevelFromResources(seed));
        await PreparePictures();
        World.Current.Backstage.CompactMemory();
        foreach (var scenery in (Func<GameObject>[])[Cars, Plaza, Road])
        {
            await World.Current.Time.Delay(Rest);
            if (!ContextsContainer.IsHomeContext)
                return;
            await World.Current.Backstage.Rehearse(await World.Current.Backstage.Make(scenery), Vector2.One, PixelsPerUnit);
        }
    }

    /// <summary>They stay for half a minute. Who plays after that waits for them at home, where all goes on moving.</summary>
    public static async Task PreparePictures()
    {
        if (World.Current.Scenes.Find(SceneNames.GamePlay) is { } play)
            foreach (var root in play.Roots.ToArray())
                await World.Current.Backstage.Prepare(root);
    }

    private static GameObject Cars()
    {
        _ = CarMeshes.Of(CarFace.Peeping);
        return new GameObject("cars").Add(
            new GameObject("awake").With(CarLook.New(BasicCarType.Blue)), new GameObject("asleep").With(CarLook.New(BasicCarType.Blue, isAwake: false)));
    }

    private static GameObject Plaza() =>
        BoardGround.Content(new BoardOutline(-1, -1, 1, 1, static (_, _) => true), -Vector2.One, Vector2.One, WallStyles.Chosen, default);

    private static GameObject Road() => HolderGround.Content(-Vector2.One, Vector2.One, WallStyles.Chosen);
}
