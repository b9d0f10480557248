/*
 * Cuts the bottle's outline with the level surface to shape a layer in a tilted bottle.
 * TryCutTiltedOutline copies the outline, lowers the surface by the drop ratio, adds the points
 * where it meets the glass and hides the corners above it. HandOnTiltedOutline writes what is left
 * to the drawn spline, so it belongs after a cut that returned true. The cut starts from the
 * surface points that MovePoints has placed, and stores the surface's ends for later height
 * measurements.
 */
using System.Numerics;
using Modules.Infrastructure;

namespace BakedFluid;

/// <summary>In a tilted bottle the liquid is what the level surface leaves of the bottle's outline.</summary>
public sealed partial class LiquidShapeCustomController
{
    /// <summary>Points that lie closer are one. With more, liquid at the mouth would lose its corner at the glass.</summary>
    private const float KEpsilon = 0.01f;

    private const float Meniscus = 0.2f;
    /// <summary>
    /// In widths of the surface, added at both ends: the line becomes 21 widths long.
    /// </summary>
    private const float ReachOfSurface = 10;

    /// <summary>Until then the surface finds the height that it has in a tilted bottle.</summary>
    private const float AngleOfFullRise = 30;

    private readonly SplineInfo _splineInfo = new();
    private readonly SplineInfo _tempSplineInfo = new();

    /// <returns>False if nothing is left to be seen.</returns>
    private bool TryCutTiltedOutline()
    {
        if (BottleShape is not { Count: > 2 } || BottleHeight <= 0)
            return false;
        _splineInfo.Clear();
        // Outline heights count from the bottle's floor, the layer's from its own base: with 3
        // units below, a knot at 5 goes to 2.
        for (int i = 0; i < BottleShape.Count; i++)
            _splineInfo.AddSplinePoint(new Vector2(BottleShape[i].Position.X, BottleShape[i].Position.Y - WaterCountBelow), i);

        var (right, left) = TurnedSurface();
        var normal = Up(right - left);
        // Taken before the new ends are stored, so a distance to a layer below uses this layer's
        // height from the last cut. Half way through a fall of 2, the surface sinks by 1.
        float distance = FallDistance() * ReduceRatioForDropAnimation;
        (_prevNotReducedTopRightPosition, _prevNotReducedTopLeftPosition) = (right, left);
        (right, left) = (right - normal * distance, left - normal * distance);
        (_prevTopRightPosition, _prevTopLeftPosition) = (right, left);

        if (!TryMeetGlass(left, right))
            return false;
        foreach (var point in _splineInfo.SplinePoints)
            if (!point.IsItIntersectionPoint && IsPointAboveLine(right, left, point.AnimatedPosition))
                point.ShouldRender = false;
        return ReduceRatioForDropAnimation < 0.99f;
    }

    /// <summary>The ends of the level surface, far outside of the glass.</summary>
    private (Vector2 Right, Vector2 Left) TurnedSurface()
    {
        var (left, right) = (TopLeftSplinePoint.AnimatedPosition, TopRightSplinePoint.AnimatedPosition);
        float filled = (SelfHeight + WaterCountBelow) / BottleHeight;
        float cos = MathF.Cos(Rotation * MathF.PI / 180);
        // Half full at 60 degrees, the factor is 0.875 and the middle moves by 0.4 - 1.4 * 0.4375
        // = -0.2125.
        float rise = 0.4f - 1.4f * Math.Clamp(filled * (cos + 0.75f * (1 - cos)), 0, 1);
        rise *= MathF.Min(1, MathF.Abs(Rotation) / AngleOfFullRise); // all at once the surface would jump
        var pivot = (left + right) / 2 + new Vector2(0, rise);
        var reach = ReachOfSurface * (right - left);
        var (a, b) = LineUtils.RotateAround(new Vector3(right + reach, 0), new Vector3(left - reach, 0), new Vector3(pivot, 0), Rotation);
        return (new Vector2(a.X, a.Y), new Vector2(b.X, b.Y));
    }

    /// <summary>Poured out, a layer falls to the surface of the one below.</summary>
    private float FallDistance()
    {
        // Only the lowest layer has none below; its distance comes from the table, and a height
        // not listed there gives 0.
        var below = IsBackShape ? BelowBackLiquidShapeCustomController : BelowFrontLiquidShapeCustomController;
        return below is null
            ? config.GetDistanceToBottleIfBottomWater(SelfHeightAsInt)
            : MathF.Abs(below.GetTopPosition().Y + 0.01f - GetNotReducedTopPosition().Y);
    }

    /// <summary>Adds the points in which the surface meets the glass, and bends it between them.</summary>
    private bool TryMeetGlass(Vector2 left, Vector2 right)
    {
        _tempSplineInfo.TransferAllData(_splineInfo);
        var points = _tempSplineInfo.SplinePoints;
        SplinePoint? first = null, last = null;
        int hits = 0;
        for (int i = 1; i <= points.Count; i++)
        {
            if (!LineUtils.IntersectLineSegments2D(points[i - 1].AnimatedPosition, points[i % points.Count].AnimatedPosition, left, right, out var hit))
                continue;
            // The walk is over a copy, as each hit shifts the later points by one: hits on the
            // edges before points 2 and 5 go in at 2 and 6. The closing edge adds at the end.
            var point = _splineInfo.Insert(i + hits, hit, i + hits, isIntersectedPoint: true);
            hits++;
            if (first is null)
                first = point;
            else
                last = point;
        }

        if (first is null || last is null)
            return false;
        var (near, far) = first.AnimatedPosition.X > last.AnimatedPosition.X ? (first, last) : (last, first);
        var middle = (near.AnimatedPosition + far.AnimatedPosition) / 2;
        var up = Up(near.AnimatedPosition - far.AnimatedPosition);
        var (toNear, toFar) = ((middle - near.AnimatedPosition) / 3, (middle - far.AnimatedPosition) / 3);
        var bend = (IsBackShape ? Meniscus : -Meniscus) * up;
        // Y of up is not negative, so past level it points into the liquid: at 100 degrees it is
        // about (0.98, 0.17). The outline then follows the surface from right to left, so the
        // tangents change sides and the bend its sign.
        if (MathF.Abs(Rotation) > 88 && up.X * (Rotation < 0 ? -1 : 1) > 0)
        {
            near.AnimatedRightCurveTransformPosition = toNear - bend;
            far.AnimatedLeftCurveTransformPosition = toFar - bend;
        }
        else
        {
            near.AnimatedLeftCurveTransformPosition = toNear + bend;
            far.AnimatedRightCurveTransformPosition = toFar + bend;
        }

        return true;
    }

    private void HandOnTiltedOutline()
    {
        var points = _splineInfo.SplinePoints;
        // A meeting point must win over a glass corner in the same place, because it holds the
        // tangents of the bent surface; the loop below would keep whichever came first.
        foreach (var meeting in points)
            if (meeting.IsItIntersectionPoint)
                foreach (var point in points)
                    if (!point.IsItIntersectionPoint && AreOne(point, meeting))
                        point.ShouldRender = false;

        var spline = liquidShapeController.Spline;
        spline.Clear();
        SplinePoint? last = null;
        foreach (var point in points)
        {
            if (!point.ShouldRender || last is not null && AreOne(point, last))
                continue;
            spline.Add(point.Knot);
            last = point;
        }
    }

    private static bool AreOne(SplinePoint a, SplinePoint b) => Vector2.DistanceSquared(a.AnimatedPosition, b.AnimatedPosition) < KEpsilon * KEpsilon;

    /// <summary>
    /// Holds where a is the right end and b the left; swapped, it would pick the points below.
    /// </summary>
    private static bool IsPointAboveLine(Vector2 a, Vector2 b, Vector2 c) => LineUtils.CrossProduct2D(b - a, c - a) < 0;

    /// <summary>Across a way that runs to the right.</summary>
    private static Vector2 Up(Vector2 way) => way.Length() is > 1e-5f and var length ? new Vector2(-way.Y, way.X) / length : Vector2.Zero;
}
