using System.Numerics;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Which way along the board's lines a direction points.</summary>
public static class PathMovementHelperUtil
{
    private static readonly Vector3 Down = -Vector3.UnitY;

    /// <summary>The nearest of right, left, up and down. Diagonals count as vertical, no direction as down.</summary>
    public static Vector3 ToClosestUnitVector(Vector3 direction)
    {
        direction = CarHeading.Normalized(direction);
        if (MathF.Abs(direction.X) > MathF.Abs(direction.Y))
            return direction.X > 0 ? Vector3.UnitX : -Vector3.UnitX;
        return direction.Y > 0 ? Vector3.UnitY : Down;
    }

    public static bool IsUp(Vector3 direction) => ToClosestUnitVector(direction) == Vector3.UnitY;

    public static bool IsSideways(Vector3 direction) => ToClosestUnitVector(direction).X != 0;

    public static RelativeDirection GetRelativeDirection(Vector3 incoming, Vector3 outgoing)
    {
        var (from, to) = (ToClosestUnitVector(incoming), ToClosestUnitVector(outgoing));
        float side = from.X * to.Y - from.Y * to.X;
        return side > 0 ? RelativeDirection.Left : side < 0 ? RelativeDirection.Right : RelativeDirection.Forward;
    }

    /// <summary>The kind of skid mark that a turn leaves.</summary>
    public static SkidMarkSumDirection GetSkidMarkDirection(Vector3 incoming, Vector3 outgoing)
    {
        var (from, to) = (ToClosestUnitVector(incoming), ToClosestUnitVector(outgoing));
        return (from.X, from.Y) switch
        {
            (_, > 0) => to.X > 0 ? SkidMarkSumDirection.UpRight : SkidMarkSumDirection.UpLeft,
            (_, < 0) => to.X > 0 ? SkidMarkSumDirection.DownRight : SkidMarkSumDirection.DownLeft,
            ( > 0, _) => to.Y > 0 ? SkidMarkSumDirection.RightUp : SkidMarkSumDirection.RightDown,
            _ => to.Y > 0 ? SkidMarkSumDirection.LeftUp : SkidMarkSumDirection.LeftDown,
        };
    }
}
