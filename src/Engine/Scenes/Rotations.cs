/*
 * Converts both ways for Transform, which stores quaternions but also offers angles. Angles may
 * come back as other numbers for the same turn: -90 about z returns as 270.
 */
using System.Numerics;

namespace Engine.Scenes;

/// <summary>Turns between quaternions and angles in degrees, applied about z, then x, then y.</summary>
public static class Rotations
{
    private const float ToRadians = MathF.PI / 180;

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Quaternion AroundZ(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * ToRadians);

    /// <summary>Angles from 0 up to 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        // The sine of the x angle, provided that q has length one.
        float sinX = 2 * (q.W * q.X - q.Y * q.Z);
        float x, y, z;
        // Within about a quarter degree of x = ±90, y and z turn about the same axis and can't be
        // told apart, so y takes the whole turn and z is 0.
        if (MathF.Abs(sinX) > 0.99999f)
        {
            x = MathF.CopySign(MathF.PI / 2, sinX);
            y = MathF.Atan2(-2 * (q.X * q.Z - q.W * q.Y), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            z = 0;
        }
        else
        {
            x = MathF.Asin(sinX);
            y = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }

        return new Vector3(Wrap(x), Wrap(y), Wrap(z));

        static float Wrap(float radians)
        {
            float degrees = radians / ToRadians % 360;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }
}
