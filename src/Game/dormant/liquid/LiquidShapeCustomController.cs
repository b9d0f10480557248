using System.Numerics;
using BakedFluid.CustomMesh;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace BakedFluid;

/// <summary>
/// One drawn shape of one layer of liquid, in front of its surface or behind it. Every layer reaches down to the bottle's floor, and
/// lower ones are drawn over it: so there is never a gap between two. Heights are in units of liquid, angles in degrees, clockwise.
/// </summary>
public sealed partial class LiquidShapeCustomController(
    LiquidShapeCustomControllerConfig config,
    SplineShape liquidShapeController,
    ShapeRenderer shapeRenderer,
    IReadOnlyList<TopSplinePoint> topSplinePoints,
    IReadOnlyList<BottomSplinePoint> bottomPoints) : Component
{
    private const float UprightAngle = 0.01f;
    private const float SecondsToNewHeight = 0.2f;

    private readonly SplinePoint[] _outline = [.. topSplinePoints.Concat<SplinePoint>(bottomPoints).OrderBy(point => point.Index)];
    private Tween? _colorChangeTween;
    private Vector2 _prevTopLeftPosition;
    private Vector2 _prevTopRightPosition;
    private Vector2 _prevNotReducedTopLeftPosition;
    private Vector2 _prevNotReducedTopRightPosition;

    /// <summary>The layer's drawn height.</summary>
    public float SelfHeight { get; set; }

    public int SelfHeightAsInt { get; set; }

    public float Rotation { get; set; }

    /// <summary>The whole bottle's height.</summary>
    public float BottleHeight { get; set; }

    /// <summary>Units of liquid below this layer.</summary>
    public float WaterCountBelow { get; set; }

    /// <summary>From 0 to 1: how far a layer that is poured out has fallen.</summary>
    public float ReduceRatioForDropAnimation { get; set; }

    /// <summary>The bottle's inner outline, clockwise from the middle of its floor; only its places count.</summary>
    public IReadOnlyList<SplineKnot>? BottleShape { get; set; }

    public bool IsBackShape { get; set; }

    /// <summary>For whoever draws the back of a tilted bottle.</summary>
    public bool DrawBackShapeWhileRotating { get; set; }

    public LiquidShapeCustomController? BelowFrontLiquidShapeCustomController { get; set; }

    public LiquidShapeCustomController? BelowBackLiquidShapeCustomController { get; set; }

    /// <summary>Added to the height of every point of the floor.</summary>
    public float IncreaseHeightForBottomPositions { get; init; } = 1.04f;

    /// <summary>Two marks in the template, as far apart as a layer rises.</summary>
    public Transform? BottomPointTransform { get; init; }

    public Transform? TopPointTransform { get; init; }

    public SplinePoint TopLeftSplinePoint => topSplinePoints[0];

    public SplinePoint TopRightSplinePoint => topSplinePoints[^1];

    public SplinePoint BottomLeftSplinePoint => bottomPoints[0];

    public SplinePoint BottomRightSplinePoint => bottomPoints[^1];

    /// <summary>Draws the liquid as it is now.</summary>
    public void Render()
    {
        MovePoints();
        bool isSeen = liquidShapeController.IsShown && SelfHeight > 0;
        if (MathF.Abs(Rotation) <= UprightAngle)
        {
            liquidShapeController.Spline.Clear();
            foreach (var point in _outline)
                liquidShapeController.Spline.Add(point.Knot);
            shapeRenderer.UpdateMeshAfterAnimatorAnimation(liquidShapeController.Spline);
        }
        else if (isSeen && TryCutTiltedOutline())
        {
            HandOnTiltedOutline();
            shapeRenderer.UpdateMeshAfterRotation(liquidShapeController.Spline, Rotation);
        }
        else
        {
            isSeen = false;
        }

        shapeRenderer.SetEnable(isSeen);
    }

    public void SetSelfHeight(float selfHeight) => SelfHeight = selfHeight;

    public float GetSelfHeight() => SelfHeight;

    public Tween DoFillAmount(float height, float duration) => Tween.Number(SelfHeight, height, duration, SetSelfHeight, Object);

    public Tween PlaySelfHeight(float selfHeight) => DoFillAmount(selfHeight, SecondsToNewHeight).With(Ease.OutQuad);

    public float GetRiseAmount() => (TopPointTransform?.LocalPosition.Y ?? 0) - (BottomPointTransform?.LocalPosition.Y ?? 0);

    /// <summary>The middle of the surface in the world, as it was drawn last.</summary>
    public Vector3 GetTopPosition() => ToWorld(_prevTopLeftPosition, _prevTopRightPosition);

    /// <summary>Where it would be if nothing had been poured out yet.</summary>
    public Vector3 GetNotReducedTopPosition() => ToWorld(_prevNotReducedTopLeftPosition, _prevNotReducedTopRightPosition);

    public void SetColor(Color color)
    {
        _colorChangeTween?.Kill();
        liquidShapeController.Color = color;
        shapeRenderer.SetColor(color);
    }

    public Tween PlayColor(Color color, float duration)
    {
        _colorChangeTween?.Kill();
        var from = liquidShapeController.Color;
        return _colorChangeTween = Tween.Number(0, 1, duration, part => shapeRenderer.SetColor(Color.Lerp(from, color, part)), Object)
            .OnComplete(() => liquidShapeController.Color = color);
    }

    public void SetSortOrder(int order)
    {
        liquidShapeController.Order = order;
        shapeRenderer.SetSortingOrder(order);
    }

    public int GetSortOrder() => liquidShapeController.Order;

    public void SetSortingLayer(int layer)
    {
        liquidShapeController.Layer = layer;
        shapeRenderer.SetSortingLayer(layer);
    }

    public void Show() => liquidShapeController.IsShown = true;

    public void Hide()
    {
        liquidShapeController.IsShown = false;
        shapeRenderer.SetEnable(false);
    }

    public void Reset() => SelfHeight = SelfHeightAsInt = 0;

    public void Dispose() => SelfHeight = BottleHeight = Rotation = WaterCountBelow = ReduceRatioForDropAnimation = 0;

    public void SetBottomIsStraight() => MoveBottom(static point => point.StraightBottomPosition);

    public void SetBottomIsCurved() => MoveBottom(static point => point.CurvedBottomPosition);

    /// <summary>The floor's objects stand as a straight floor wants them: from now on it has these places.</summary>
    public void SetStraightPositionOfBottomPoints()
    {
        foreach (var point in bottomPoints)
            point.StraightBottomPosition = point.Transform!.LocalPosition;
    }

    public void SetCurvedPositionOfBottomPoints()
    {
        foreach (var point in bottomPoints)
            point.CurvedBottomPosition = point.Transform!.LocalPosition;
    }

    private void MoveBottom(Func<BottomSplinePoint, Vector3> place)
    {
        foreach (var point in bottomPoints)
            point.Transform!.LocalPosition = place(point);
    }

    private Vector3 ToWorld(Vector2 left, Vector2 right)
    {
        var middle = new Vector3((left + right) / 2, 0);
        return Transform.Position + Vector3.Transform(middle, Matrix4x4.CreateRotationZ(-Rotation * MathF.PI / 180));
    }

    /// <summary>To where their objects stand now, which a clip may be moving.</summary>
    private void MovePoints()
    {
        float surface = float.MaxValue;
        foreach (var point in topSplinePoints)
        {
            Move(point, SelfHeight);
            surface = MathF.Min(surface, point.AnimatedPosition.Y);
        }

        foreach (var point in bottomPoints)
        {
            Move(point, IncreaseHeightForBottomPositions - WaterCountBelow);
            point.AnimatedPosition = Vector2.Min(point.AnimatedPosition, new Vector2(float.MaxValue, surface)); // a low layer in a curved floor
        }

        (_prevTopLeftPosition, _prevTopRightPosition) = (TopLeftSplinePoint.AnimatedPosition, TopRightSplinePoint.AnimatedPosition);

        static void Move(SplinePoint point, float height)
        {
            point.AnimatedPosition = Flat(point.Transform) + new Vector2(0, height);
            point.AnimatedLeftCurveTransformPosition = Flat(point.LeftCurveTransform);
            point.AnimatedRightCurveTransformPosition = Flat(point.RightCurveTransform);
        }

        static Vector2 Flat(Transform? place) => place is null ? Vector2.Zero : new Vector2(place.LocalPosition.X, place.LocalPosition.Y);
    }
}
