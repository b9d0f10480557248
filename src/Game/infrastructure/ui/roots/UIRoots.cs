using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>A root whose parts follow the window, also while it is resized.</summary>
public abstract class WorldUIRoot : Component, IUIRoot
{
    private List<IScalable> _scalables = [];

    public virtual void Initialize()
    {
    }

    public virtual void Show() => Object.SetActive(true);

    public virtual void Hide() => Object.SetActive(false);

    public abstract Vector2 View { get; }

    public abstract Vector3 GetScaleRatio();

    /// <summary>Call after adding parts that scale.</summary>
    public void Refit()
    {
        _scalables = Object.GetAllBelow<IScalable>(includeInactive: true);
        ScaleAll();
    }

    protected virtual void ScaleAll()
    {
        var ratio = GetScaleRatio();
        foreach (var scalable in _scalables)
            scalable.Scale(ratio);
    }

    protected override void OnCreated()
    {
        Refit();
        World.Current.Screen.Resized += Refit;
    }

    protected override void OnDestroyed() => World.Current.Screen.Resized -= Refit;
}

/// <summary>The root of home and start-up, seen by an orthographic camera.</summary>
public class OrthoUIRoot : WorldUIRoot
{
    private float? _authoredSize;

    public required Camera Camera { get; init; }

    public WorldViewUI ReferenceWorldViewUI { get; set; } = new(ViewUtils.Portrait);

    public override Vector2 View => ReferenceWorldViewUI.WorldViewSize;

    public override Vector3 GetScaleRatio()
    {
        var reference = ReferenceWorldViewUI.WorldViewSize;
        if (reference.X == 0 || reference.Y == 0)
            return Vector3.Zero;
        // In a narrow window the camera sees more height, so that the reference still fits in its width.
        float authored = _authoredSize ??= Camera.OrthographicSize;
        Camera.OrthographicSize = Math.Max(authored, ViewUtils.GetOrthoSizeFromTheWidth(Camera, reference.X));
        var view = ViewUtils.GetViewSize(Camera);
        return new Vector3(view / reference, 1);
    }

    public void RecalculateReferenceSize() => ReferenceWorldViewUI = new(ViewUtils.GetViewSize(Camera));
}

/// <summary>The root of the play screen, on the plane in front of its perspective camera.</summary>
public class PerspectiveUIRoot : WorldUIRoot
{
    public required Camera Camera { get; init; }

    public required PerspectiveCameraDistanceController CameraDistanceController { get; init; }

    public Vector2 ReferenceSize { get; init; } = ViewUtils.Portrait;

    public override Vector2 View => ReferenceSize;

    /// <summary>Objects of this screen that stand elsewhere in the scene; they are shown and hidden with it.</summary>
    public List<GameObject> ElementsOutsideOfRoot { get; } = [];

    public PerspectiveUIRootAnchor? Anchor { get; init; }

    public override Vector3 GetScaleRatio()
    {
        CameraDistanceController.Fit();
        float half = CameraDistanceController.GetOrthographicSizeForUIParent();
        return new Vector3(2 * half * Camera.Aspect / ReferenceSize.X, 2 * half / ReferenceSize.Y, 1);
    }

    public override void Show()
    {
        base.Show();
        ElementsOutsideOfRoot.ForEach(element => element.SetActive(true));
    }

    public override void Hide()
    {
        base.Hide();
        ElementsOutsideOfRoot.ForEach(element => element.SetActive(false));
    }

    protected override void ScaleAll()
    {
        base.ScaleAll();
        Anchor?.AnchorItems();
    }
}

/// <summary>Pins things to the left and right edges of the view; what a wide window shows beyond it belongs to the scenery.</summary>
public sealed class PerspectiveUIRootAnchor : Component
{
    public float LeftAnchorX { get; init; }

    public float RightAnchorX { get; init; }

    public required PerspectiveCameraDistanceController CameraDistanceController { get; init; }

    public List<Transform> LeftAnchorItems { get; } = [];

    public List<Transform> RightAnchorItems { get; } = [];

    public void AnchorItems()
    {
        float seen = CameraDistanceController.CalculateFrustumWidth(CameraDistanceController.GetZDepthForUI());
        float half = Math.Min(seen, ViewUtils.Portrait.X) / 2;
        foreach (var item in LeftAnchorItems)
            item.Position = item.Position with { X = LeftAnchorX - half };
        foreach (var item in RightAnchorItems)
            item.Position = item.Position with { X = half - RightAnchorX };
    }
}

/// <summary>The level editor's root: a wide view, of which every window shows all.</summary>
public sealed class CanvasUIRoot : OrthoUIRoot
{
    public CanvasUIRoot() => ReferenceWorldViewUI = new(new Vector2(19.2f, 10.8f));
}
