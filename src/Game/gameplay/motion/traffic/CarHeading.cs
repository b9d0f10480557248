using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// Turns between driving directions and rotations. A car without rotation faces the holder, a hair off the vertical: that decides
/// to which side it turns when it has to turn right round.
/// </summary>
public static class CarHeading
{
    private const float Smallest = 0.00001f;
    private const float DegreesPerRadian = 180 / MathF.PI;

    public static readonly Vector3 InitialDirection = new(0.01f, -0.99f, 0);

    /// <summary>The heading at rest, within a degree of no rotation.</summary>
    public static readonly Quaternion Resting = Rotations.FromEuler(InitialDirection);

    /// <summary>A hair off, so that a car which turns right round on its way home always does it to the same side.</summary>
    public static readonly Quaternion UndoFacing = Rotations.AroundZ(-1);

    public static Vector3 Normalized(Vector3 direction)
    {
        float length = direction.Length();
        return length > Smallest ? direction / length : Vector3.Zero;
    }

    /// <summary>The shortest turn from the resting direction onto this one; none for no direction.</summary>
    public static Quaternion Toward(Vector3 direction)
    {
        var to = Normalized(direction);
        if (to == Vector3.Zero)
            return Quaternion.Identity;
        var from = Vector3.Normalize(InitialDirection);
        float cosine = Vector3.Dot(from, to);
        return cosine < -0.9999999f
            ? Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI)
            : Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cosine));
    }

    /// <summary>Degrees between two rotations on the shortest way.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        float cosine = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return cosine > 0.9999999f ? 0 : 2 * MathF.Acos(cosine) * DegreesPerRadian;
    }

    /// <summary>Degrees between two directions; none if one of them has no length.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = a.LengthSquared() * b.LengthSquared();
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / MathF.Sqrt(lengths), -1, 1)) * DegreesPerRadian;
    }

    public static bool AreSame(Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) > 0.999999f;

    /// <summary>Turns by at most so many degrees and lands exactly.</summary>
    public static Quaternion TurnToward(Quaternion from, Quaternion to, float degrees)
    {
        float angle = Angle(from, to);
        return angle <= degrees ? to : Quaternion.Slerp(from, to, degrees / angle);
    }

    /// <summary>Normalised linear interpolation on the shortest way; the factor may leave 0…1.</summary>
    public static Quaternion Blend(Quaternion from, Quaternion to, float factor)
    {
        if (Quaternion.Dot(from, to) < 0)
            to = -to;
        return Quaternion.Normalize(from + (to - from) * factor);
    }
}
