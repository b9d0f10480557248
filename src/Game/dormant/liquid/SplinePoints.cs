using System.Numerics;
using Engine.Scenes;

namespace BakedFluid;

/// <summary>A point of a liquid's outline. The objects are set in the template and may be moved by clips; the rest is this frame's.</summary>
public class SplinePoint
{
    /// <summary>Order around the outline.</summary>
    public int Index { get; set; }

    public Transform? Transform { get; init; }

    /// <summary>Its local place is the tangent on that side.</summary>
    public Transform? LeftCurveTransform { get; init; }

    public Transform? RightCurveTransform { get; init; }

    public Vector2 AnimatedPosition { get; set; }

    public Vector2 AnimatedLeftCurveTransformPosition { get; set; }

    public Vector2 AnimatedRightCurveTransformPosition { get; set; }

    public bool ShouldRender { get; set; } = true;

    /// <summary>Here the surface meets the glass.</summary>
    public bool IsItIntersectionPoint { get; set; }

    public SplineKnot Knot => new(
        new Vector3(AnimatedPosition, 0), new Vector3(AnimatedLeftCurveTransformPosition, 0), new Vector3(AnimatedRightCurveTransformPosition, 0));
}

/// <summary>Belongs to the liquid's surface.</summary>
public sealed class TopSplinePoint : SplinePoint;

/// <summary>Belongs to the liquid's floor, which is straight or curved.</summary>
public sealed class BottomSplinePoint : SplinePoint
{
    public Vector3 CurvedBottomPosition { get; set; }

    public Vector3 StraightBottomPosition { get; set; }
}

/// <summary>An outline that is put together anew in each frame, out of the same points.</summary>
public sealed class SplineInfo
{
    private readonly Stack<SplinePoint> _spare = new();

    public List<SplinePoint> SplinePoints { get; } = [];

    public void AddSplinePoint(Vector2 position, int index) => Insert(SplinePoints.Count, position, index, isIntersectedPoint: false);

    public SplinePoint Insert(int indexAtList, Vector2 position, int index, bool isIntersectedPoint)
    {
        if (!_spare.TryPop(out var point))
            point = new SplinePoint();
        point.AnimatedPosition = position;
        point.AnimatedLeftCurveTransformPosition = point.AnimatedRightCurveTransformPosition = Vector2.Zero;
        point.Index = index;
        point.IsItIntersectionPoint = isIntersectedPoint;
        point.ShouldRender = true;
        SplinePoints.Insert(indexAtList, point);
        return point;
    }

    public void TransferAllData(SplineInfo other)
    {
        Clear();
        foreach (var point in other.SplinePoints)
            AddSplinePoint(point.AnimatedPosition, point.Index);
    }

    public void Clear()
    {
        foreach (var point in SplinePoints)
            _spare.Push(point);
        SplinePoints.Clear();
    }
}
