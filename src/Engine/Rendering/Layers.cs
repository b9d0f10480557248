namespace Engine.Rendering;

/// <summary>
/// What lies over what, whatever its depth. Numbers between these are free to use. Below <see cref="Tutorial"/> things share one
/// depth-tested scene; from there on each layer covers all below it. From <see cref="Flat"/> up everything is interface: seen
/// straight on, and never hidden or cut off for its depth. Depth still makes it smaller under a perspective camera, as in play: there it
/// has its own size only on the plane of its screen's root. An orthographic camera shows it at the same size wherever it stands.
/// </summary>
public static class Layers
{
    /// <summary>Painted grounds, drawn before everything else.</summary>
    public const int Ground = -100;

    /// <summary>Lies on the ground, below all that stands: tyre marks, arrows.</summary>
    public const int Marks = -50;

    public const int Board = 0;

    /// <summary>Dust, sparks, whatever flies over the board.</summary>
    public const int Air = 50;

    /// <summary>What a tutorial lifts over its veil; the veil itself has a lower order here.</summary>
    public const int Tutorial = 80;

    public const int Flat = 100;

    /// <summary>Title plates, counters, booster bars.</summary>
    public const int Bars = 110;

    public const int PopUp = 200;

    /// <summary>Rewards that fly, toasts, whatever leaves a pop-up.</summary>
    public const int Above = 300;

    public const int Loading = 400;
}
