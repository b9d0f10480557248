using System.Numerics;

namespace Engine.Rendering;

/// <summary>A rectangle as it is seen, a little larger for the camera's perspective.</summary>
public readonly record struct Area(Vector2 Min, Vector2 Max)
{
    private const float Margin = 0.02f;

    public static readonly Area Nothing = new(new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));

    public static readonly Area Endless = new(new Vector2(float.NegativeInfinity), new Vector2(float.PositiveInfinity));

    /// <summary>All of a picture, whatever its size.</summary>
    public static readonly Area Picture = new(-Vector2.One, Vector2.One);

    public static Area Around(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float lean)
    {
        Vector3 min = Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d)), max = Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d));
        return new Area(
            new Vector2(min.X - Margin, min.Y - Margin - lean * max.Z), new Vector2(max.X + Margin, max.Y + Margin - lean * min.Z));
    }

    public static Area Around(SpriteMask shape, float lean)
    {
        var plane = new Plane2(shape.Transform.LocalToWorld);
        var (min, max) = shape.Extent;
        return Around(plane.At(min.X, max.Y), plane.At(max.X, max.Y), plane.At(max.X, min.Y), plane.At(min.X, min.Y), lean);
    }

    /// <param name="top">How near to the viewer it comes.</param>
    public static Area Around(Mesh mesh, in MeshInstance copy, float lean, out float top)
    {
        var (min, max) = mesh.Bounds;
        var centre = new Vector4((min + max) / 2, 1);
        var half = new Vector4((max - min) / 2, 0);
        var place = new Vector3(Vector4.Dot(copy.Row0, centre), Vector4.Dot(copy.Row1, centre), Vector4.Dot(copy.Row2, centre));
        var reach = new Vector3(
            Vector4.Dot(Vector4.Abs(copy.Row0), half), Vector4.Dot(Vector4.Abs(copy.Row1), half), Vector4.Dot(Vector4.Abs(copy.Row2), half));
        top = place.Z - reach.Z;
        return Around(place - reach, place - reach, place + reach, place + reach, lean);
    }

    public static Area Around(in ShadowInstance shadow)
    {
        float reach = new Vector2(shadow.Size.X, shadow.Size.Y).Length() + 0.12f + 0.2f * shadow.Shape.Y, fall = shadow.Size.W + shadow.Shape.Y;
        var centre = new Vector2(shadow.Box.X, shadow.Box.Y);
        return new Area(centre - new Vector2(reach, reach + fall), centre + new Vector2(reach + fall, reach));
    }

    public Area With(in Area other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public Area Within(in Area other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public bool Touches(in Area other) =>
        Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;
}
