using System.Numerics;

namespace Modules.Infrastructure;

public interface IViewport;

/// <summary>A box that grows around places.</summary>
public class Viewport : IViewport
{
    private Vector2 _viewPortMin = new(float.PositiveInfinity);
    private Vector2 _viewPortMax = new(float.NegativeInfinity);

    /// <summary>Contains nothing yet.</summary>
    public Viewport()
    {
    }

    public Viewport(Vector2 min, Vector2 max) => (_viewPortMin, _viewPortMax) = (min, max);

    public Viewport(IEnumerable<Vector2> positions)
    {
        foreach (var position in positions)
            AddPosition(position);
    }

    public void AddPosition(Vector2 position)
    {
        _viewPortMin = Vector2.Min(_viewPortMin, position);
        _viewPortMax = Vector2.Max(_viewPortMax, position);
    }

    public Vector2 GetMinPosition() => _viewPortMin;

    public Vector2 GetMaxPosition() => _viewPortMax;

    public Vector2 GetSize() => _viewPortMax - _viewPortMin;

    public Vector2 GetMiddlePoint() => _viewPortMin + GetSize() / 2;

    public bool IsInViewPort(Vector2 position) => Vector2.Clamp(position, _viewPortMin, _viewPortMax) == position;

    public override string ToString() =>
        $"GetViewPortSize:{GetSize()} GetMiddlePoint:{GetMiddlePoint()} GetViewportMax:{_viewPortMax} GetViewportMin:{_viewPortMin}";
}

public sealed class UIViewport(Vector2 min, Vector2 max) : Viewport(min, max);
