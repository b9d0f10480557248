using System.Numerics;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>How a camera turns the world into a picture.</summary>
/// <param name="Leaning">For the board and what stands on it.</param>
/// <param name="Flat">For the interface: without lean, and never cut off for its depth.</param>
/// <param name="Upright">For meshes in the interface, which need their depth.</param>
/// <param name="PixelsPerUnit">On the ground.</param>
/// <param name="Min">Lower left corner of what is seen of the ground.</param>
/// <param name="Max">Upper right corner.</param>
/// <param name="Sun">The light that falls over the scene in the end.</param>
public readonly record struct CameraView(
    Matrix4x4 Leaning, Matrix4x4 Flat, Matrix4x4 Upright, float Lean, float PixelsPerUnit, Vector2 Min, Vector2 Max, Sunlight Sun)
{
    private const float Near = 1, Far = 400;

    public static CameraView Of(Camera camera)
    {
        var place = camera.Transform.Position;
        var toView = Matrix4x4.CreateTranslation(-place) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(camera.Transform.Rotation));
        float half = camera.HalfHeightAt(-place.Z), aspect = camera.Aspect;
        var projection = camera.IsOrthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(half * aspect * 2, half * 2, -Far / 2, Far / 2)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(camera.FieldOfView * MathF.PI / 180, aspect, Near, Far);
        var seen = new Vector2(half * aspect, half);
        var middle = new Vector2(place.X, place.Y);
        return Make(toView * projection, camera.Lean, World.Current.Screen.Height / (half * 2), middle - seen, middle + seen) with { Sun = camera.Sun };
    }

    /// <summary>The whole 9:16 view, for as long as there is no camera.</summary>
    public static CameraView Of(Screen screen)
    {
        float half = MathF.Max(9.6f, 5.4f / screen.Aspect);
        var corner = new Vector2(half * screen.Aspect, half);
        return Of(-corner, corner, 0, screen.Height / (half * 2));
    }

    /// <summary>Straight down on a part of the ground, without a camera.</summary>
    public static CameraView Of(Vector2 min, Vector2 max, float lean, float pixelsPerUnit) =>
        Make(Matrix4x4.CreateOrthographicOffCenterLeftHanded(min.X, max.X, min.Y, max.Y, -Far / 2, Far / 2), lean, pixelsPerUnit, min, max);

    /// <summary>The nearest place on the ground that lies on the border of a pixel.</summary>
    public Vector2 OnWholePixel(Vector2 place)
    {
        var pixel = (place - Min) * PixelsPerUnit;
        return Min + new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) / PixelsPerUnit;
    }

    /// <summary>Where on the picture an object shows this part of its own plane; the picture reaches from -1 to 1.</summary>
    internal Area Project(in Matrix4x4 place, in Area extent, bool isFlat)
    {
        var m = isFlat ? Flat : Leaning;
        Vector2 middle = (extent.Min + extent.Max) / 2, half = (extent.Max - extent.Min) / 2;
        Vector3 x = new(place.M11, place.M12, place.M13), y = new(place.M21, place.M22, place.M23);
        var centre = Vector4.Transform(place.Translation + x * middle.X + y * middle.Y, m);
        if (!(centre.W > 0))
            return new Area(new Vector2(float.NegativeInfinity), new Vector2(float.PositiveInfinity)); // beside or behind the camera: who knows
        var reach = Vector3.Abs(x) * half.X + Vector3.Abs(y) * half.Y;
        var corner = new Vector2(
            MathF.Abs(m.M11) * reach.X + MathF.Abs(m.M21) * reach.Y + MathF.Abs(m.M31) * reach.Z,
            MathF.Abs(m.M12) * reach.X + MathF.Abs(m.M22) * reach.Y + MathF.Abs(m.M32) * reach.Z);
        var at = new Vector2(centre.X, centre.Y);
        return new Area((at - corner) / centre.W, (at + corner) / centre.W);
    }

    private static CameraView Make(in Matrix4x4 straight, float lean, float pixelsPerUnit, Vector2 min, Vector2 max)
    {
        var leaning = Matrix4x4.Identity with { M32 = -lean };
        var flat = straight with { M13 = straight.M14 / 2, M23 = straight.M24 / 2, M33 = straight.M34 / 2, M43 = straight.M44 / 2 };
        return new CameraView(leaning * straight, flat, straight, lean, pixelsPerUnit, min, max, Sunlight.Afternoon);
    }
}
