using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// Where interface stands at the moment, at home and in play alike. Things that belong to no screen fly here: rewards on their way,
/// notices, what is under way.
/// </summary>
public static class InterfacePlane
{
    /// <summary>The screen that is shown; none while the game starts. What stands below it ends with it.</summary>
    public static GameObject? Screen => (ContextsContainer.CurrentContext?.Container.GetInstance<IUIRoot>() as Component)?.Object;

    /// <summary>Puts it over all screens and pop-ups. Its place counts from the middle of the view.</summary>
    public static GameObject Add(GameObject thing)
    {
        if (thing.Get<SortingGroup>() is null)
            thing.Add(new SortingGroup { Layer = Layers.Above });
        if (Screen is { } screen)
            screen.Add(thing);
        else
            (World.Current.Scenes.ActiveScene ?? World.Current.Scenes.Lasting).Add(thing);
        return thing;
    }

    /// <summary>Its point that lies over a place in the world, such as that of a car on the board.</summary>
    public static Vector3 Over(Vector3 place)
    {
        var cameras = ContextsContainer.Get<CameraService>();
        var point = cameras.CurrentCamera!.WorldToScreen(place);
        return cameras.InterfacePoint(new Vector2(point.X, point.Y));
    }
}
