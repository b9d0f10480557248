using Engine.Rendering;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Dresses a mesh renderer as a car.</summary>
public static class CarLook
{
    public static MeshRenderer New(BasicCarType type, bool isAwake = true)
    {
        var renderer = new MeshRenderer();
        Apply(renderer, type, isAwake);
        return renderer;
    }

    /// <summary>Free cars are awake; blocked ones sleep, in the same full colour.</summary>
    public static void Apply(MeshRenderer renderer, BasicCarType type, bool isAwake)
    {
        renderer.Mesh = CarMeshes.Of(isAwake ? CarFace.Awake : CarFace.Asleep);
        Paint(renderer, CarPaints.Of(type), 1);
    }

    /// <param name="value">From 0, a blocked car's paint, to 1, full colour; above that it shines, as colourful as before.</param>
    public static void Paint(MeshRenderer renderer, CarPaint paint, float value)
    {
        float share = Math.Clamp(value, 0, 1), flash = Math.Max(0, value - 1);
        renderer.Color = Color.Lerp(paint.Blocked, paint.Base, share) * new Color(1 + flash, 1 + flash, 1 + flash);
        renderer.Values.Gloss = float.Lerp(0.35f, 1, share);
        renderer.Values.Mark = paint.Mark;
        renderer.Values.MarkColor = Color.White.WithAlpha(0.95f);
    }
}
