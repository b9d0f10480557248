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
    /// <summary>Puts it over all screens and pop-ups. Its place counts from the middle of the view.</summary>
    public static GameObject Add(GameObject thing)
    {
        thing.Add(new SortingGroup { Layer = Layers.Above });
        if (ContextsContainer.CurrentContext?.Container.GetInstance<IUIRoot>() is Component root)
            root.Object.Add(thing);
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
