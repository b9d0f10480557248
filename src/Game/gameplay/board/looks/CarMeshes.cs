using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

public enum CarFace
{
    Awake,
    Asleep,

    /// <summary>Asleep, with one eye on whoever knocks.</summary>
    Peeping,
}

/// <summary>
/// The toy car with its face, nose towards the holder (down the screen). Colour and roof mark come from the renderer.
/// </summary>
public static class CarMeshes
{
    private static readonly Mesh?[] Built = new Mesh?[3];

    public static Mesh Of(CarFace face) => Built[(int)face] ??= Build(face);

    private static Mesh Build(CarFace face)
    {
        var small = new CarModel(face, isFine: false).Build(null);
        return new CarModel(face, isFine: true).Build(small);
    }
}
