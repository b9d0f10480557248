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

    /// <summary>Free cars are awake in full colour; blocked ones sleep, duller and with less gloss.</summary>
    public static void Apply(MeshRenderer renderer, BasicCarType type, bool isAwake)
    {
        var paint = CarPaints.Of(type);
        renderer.Mesh = isAwake ? CarMeshes.Awake : CarMeshes.Asleep;
        renderer.Color = isAwake ? paint.Base : paint.Blocked;
        renderer.Values.Gloss = isAwake ? 1 : 0.35f;
        renderer.Values.Mark = paint.Mark;
        renderer.Values.MarkColor = Color.White.WithAlpha(isAwake ? 0.95f : 0.55f);
    }
}
