using Engine.Hosting;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>
/// What the first board of a session needs for the first time is made while the player is still at home: its ground, the cars' meshes on
/// another core, and then all of it in a picture that nobody sees. Who plays before it is over finds the rest made as it is needed.
/// </summary>
public static class PlayRehearsal
{
    private const double Rest = 0.1;

    public static async Task Run()
    {
        if (!World.Current.Backstage.HasHelpers)
            return;
        await World.Current.Time.Delay(Rest);
        await PreparePictures();
        await World.Current.Time.Until(static () => ContextsContainer.IsHomeContext && !World.Current.Tweens.IsMoving);
        World.Current.Backstage.CompactMemory();
        await World.Current.Time.Delay(Rest);
        await World.Current.Backstage.Make(static () => (CarMeshes.Of(CarFace.Peeping), CarMeshes.Of(CarFace.Asleep), CarMeshes.Of(CarFace.Blinking)));
        if (ContextsContainer.IsHomeContext)
            await ContextsContainer.GamePlayContext!.Container.GetInstance<NextBoard>()!.Rehearse();
    }

    /// <summary>They stay for half a minute. Who plays after that waits for them at home, where all goes on moving.</summary>
    public static async Task PreparePictures()
    {
        if (World.Current.Scenes.Find(SceneNames.GamePlay) is not { } play)
            return;
        foreach (var root in play.Roots.ToArray())
            await World.Current.Backstage.Prepare(root);
        await ContextsContainer.GamePlayContext!.Container.GetInstance<NextBoard>()!.PaintGround();
    }
}
