using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>A painted ground that reaches to the window's edges. It is made anew when the window has got another shape.</summary>
public sealed class WindowGround(ScreenEdgeDetector edges, Func<GroundArea, GameObject> paint) : Component, ILateFrameHook
{
    private const int FramesToSettle = 10;

    private GroundArea _painted;
    private GroundArea _wanted;
    private GameObject? _ground;
    private int _settled;

    /// <summary>Seen beyond the painted part while the window grows.</summary>
    public GameObject? Behind { get; init; }

    public void OnLateFrame(float seconds)
    {
        var area = edges.GetArea();
        _settled = area == _wanted ? _settled + 1 : 0;
        _wanted = area;
        if (area != _painted && _settled >= FramesToSettle)
            Paint(area);
        Behind?.SetActive(area != _painted);
    }

    protected override void OnEnabled()
    {
        var area = edges.GetArea();
        if (area != _painted)
            Paint(area);
    }

    private void Paint(GroundArea area)
    {
        _ground?.Destroy();
        _ground = paint(area);
        Object.Add(_ground);
        (_painted, _wanted) = (area, area);
    }
}
