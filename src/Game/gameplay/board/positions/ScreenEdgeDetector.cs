using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The part of the ground that the window shows, in world units.</summary>
public readonly record struct GroundArea(Vector2 Min, Vector2 Max)
{
    public float Width => Max.X - Min.X;

    /// <summary>The middle of it, if it is wider than that.</summary>
    public GroundArea Within(float width)
    {
        float cut = MathF.Max(0, Width - width) / 2;
        return new GroundArea(Min with { X = Min.X + cut }, Max with { X = Max.X - cut });
    }

    public GroundArea Including(GroundArea other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));
}

/// <summary>Finds the window's edges at the board's depth, and a little beyond them.</summary>
public sealed class ScreenEdgeDetector : Component
{
    public required Camera Camera { get; init; }

    /// <summary>Room beyond the edge for plants of which only a part is seen.</summary>
    public float EdgeOffset { get; init; } = 0.8f;

    public Vector3 GetLeftScreenEdge() => Find(0, 0.5f) - new Vector3(EdgeOffset, 0, 0);

    public Vector3 GetRightScreenEdge() => Find(1, 0.5f) + new Vector3(EdgeOffset, 0, 0);

    public GroundArea GetArea() => new(
        new Vector2(GetLeftScreenEdge().X, Find(0.5f, 0).Y), new Vector2(GetRightScreenEdge().X, Find(0.5f, 1).Y));

    private Vector3 Find(float x, float y) => Camera.ViewportToWorld(new Vector2(x, y), -Camera.Transform.Position.Z);
}
