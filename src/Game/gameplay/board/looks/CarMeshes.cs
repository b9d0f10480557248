using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

public enum CarFace
{
    Awake,

    /// <summary>Eyes shut for a moment. Only who sleeps has a sunshade behind the windscreen.</summary>
    Blinking,

    Asleep,

    /// <summary>Asleep, with one eye on whoever knocks.</summary>
    Peeping,

    /// <summary>A toy without a face, with plain lamps.</summary>
    None,
}

/// <summary>
/// The toy car with its face, nose towards the holder (down the screen). Colour and roof mark come from the renderer.
/// </summary>
public static class CarMeshes
{
    private static readonly Mesh?[] Built = new Mesh?[5];

    public static Mesh Of(CarFace face) => Built[(int)face] ??= Build(face);

    private static Mesh Build(CarFace face)
    {
        var small = new CarModel(face, isFine: false).Build(null);
        return new CarModel(face, isFine: true).Build(small);
    }
}
