using System.Numerics;
using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// The toy car with its face, nose towards the holder (down the screen). Free cars are awake, blocked ones sleep; colour and roof mark
/// come from the renderer.
/// </summary>
public static class CarMeshes
{
    private static Mesh? _awake;
    private static Mesh? _asleep;

    public static Mesh Awake => _awake ??= Build(isAwake: true);

    public static Mesh Asleep => _asleep ??= Build(isAwake: false);

    private static Mesh Build(bool isAwake)
    {
        var small = new CarModel(isAwake, isFine: false).Build(null);
        return new CarModel(isAwake, isFine: true).Build(small);
    }
}
