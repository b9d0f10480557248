using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace BakedFluid;

/// <summary>A point of a closed outline. The way to the next point is straight where neither has a tangent towards the other.</summary>
public readonly record struct SplineKnot(Vector3 Position, Vector3 LeftTangent = default, Vector3 RightTangent = default);

/// <summary>The closed outline of one liquid shape, and how it is meant to be seen.</summary>
public sealed class SplineShape : Component
{
    public List<SplineKnot> Spline { get; } = [];

    public Color Color { get; set; } = Color.White;

    public int Layer { get; set; } = Layers.Board;

    public int Order { get; set; }

    public bool IsShown { get; set; } = true;
}
