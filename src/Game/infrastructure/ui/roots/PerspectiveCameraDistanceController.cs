using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// Fits the play screen to the window. In a window narrower than the reference the camera backs away from the board until the board
/// fits, and the plane of the interface backs away from the camera until the interface does. Touches, pop-ups and anchors all ask
/// here for the distance of that plane.
/// </summary>
public sealed class PerspectiveCameraDistanceController : Component, IUIDepth
{
    private float _currentCameraDistanceToBoard;
    private float _currentUIDistanceToCamera;

    public required Camera Camera { get; init; }

    /// <summary>Stands below the camera, so that its local z is its distance.</summary>
    public required Transform TargetUIParent { get; init; }

    public float UIParentDistance { get; init; } = 65.06f;

    public float UIParentHeightMultiplier { get; init; } = 1;

    /// <summary>Closer than the interface: a cell of the board shows larger than a unit of the interface.</summary>
    public float BoardReferenceDistance { get; init; } = 50.83f;

    public Vector2 CameraReferenceSize { get; init; } = new(1080, 1920);

    private float HalfFieldOfView => MathF.Tan(Camera.FieldOfView * MathF.PI / 360);

    public float CalculateFrustumHeight(float distance) => 2 * distance * HalfFieldOfView;

    public float CalculateFrustumWidth(float distance) => CalculateFrustumHeight(distance) * Camera.Aspect;

    public float CalculateReferenceFrustumWidth() => ReferenceWidth(BoardReferenceDistance);

    public float CalculateDistanceByFrustumWidth(float width) => width / Camera.Aspect / 2 / HalfFieldOfView;

    public float GetOrthographicSizeForUIParent() =>
        CalculateFrustumHeight(TargetUIParent.LocalPosition.Z) / 2 * UIParentHeightMultiplier;

    public float GetZDepthForUI() => _currentUIDistanceToCamera;

    public float GetZDepthForBoard() => _currentCameraDistanceToBoard;

    /// <summary>Gives the same result however often it is called for one window.</summary>
    public void Fit()
    {
        _currentCameraDistanceToBoard = DistanceToShow(BoardReferenceDistance);
        var place = Camera.Transform.LocalPosition;
        Camera.Transform.LocalPosition = place with { Z = BoardReferenceDistance - _currentCameraDistanceToBoard };
        AdjustUIParentDistance();
    }

    public void AdjustUIParentDistance()
    {
        _currentUIDistanceToCamera = DistanceToShow(UIParentDistance);
        TargetUIParent.LocalPosition = new Vector3(0, 0, _currentUIDistanceToCamera);
    }

    protected override void OnCreated() => Fit();

    /// <summary>The reference distance, or as much more as it takes to see the same width.</summary>
    private float DistanceToShow(float referenceDistance) =>
        Math.Max(referenceDistance, CalculateDistanceByFrustumWidth(ReferenceWidth(referenceDistance)));

    private float ReferenceWidth(float distance) => CalculateFrustumHeight(distance) * CameraReferenceSize.X / CameraReferenceSize.Y;
}
