using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>A painted ground that reaches to the window's edges. It is made anew when the window has got another shape.</summary>
public sealed class WindowGround(ScreenEdgeDetector edges, Func<GroundArea, GameObject> paint) : Component, ILateFrameHook
{
    private const int FramesToSettle = 10;

    /// <summary>A window pulled very low shows a strip of land without end: beyond this the ground stays plain.</summary>
    private const float Widest = 60;

    private GroundArea _painted;
    private GroundArea _wanted;
    private GameObject? _ground;
    private GameObject? _before;
    private int _settled;
    private bool _isNew;

    /// <summary>Seen beyond the painted part, and until that is ready.</summary>
    public GameObject? Behind { get; init; }

    /// <summary>Gets the ground painted in these colours before anybody sees it. True when it is; to be asked once a frame.</summary>
    public bool IsPainted(Material finish)
    {
        OnEnabled();
        return _ground?.Get<PaintingRenderer>()?.IsPainted(finish, CameraView.Of(edges.Camera)) ?? true;
    }

    public void OnLateFrame(float seconds)
    {
        var area = edges.GetArea();
        _settled = area == _wanted ? _settled + 1 : 0;
        _wanted = area;
        if (!_isNew && _ground?.Get<PaintingRenderer>() is not { IsAwaited: true })
            ForgetBefore();
        _isNew = false;
        if (area.Within(Widest) != _painted && _settled >= FramesToSettle)
            Paint(area);
        _ground?.Get<PaintingRenderer>()?.IsIndispensable = _before is null;
        Behind?.SetActive(area != _painted || _ground?.Get<PaintingRenderer>() is { IsReady: false });
    }

    protected override void OnEnabled()
    {
        var area = edges.GetArea();
        if (area.Within(Widest) != _painted)
            Paint(area);
    }

    /// <summary>The old ground lies over the new one until that is ready. Who pulls on meanwhile still has it.</summary>
    private void Paint(GroundArea area)
    {
        if (_before is not null && _ground?.Get<PaintingRenderer>() is { IsReady: false })
        {
            _ground.Destroy();
        }
        else
        {
            ForgetBefore();
            _before = _ground;
            _before?.Get<PaintingRenderer>()?.Order += 1;
        }

        _painted = area.Within(Widest);
        _ground = paint(_painted);
        if (_before?.Get<PaintingRenderer>() is { } before)
            _ground.Get<PaintingRenderer>()?.Finish = before.Finish;
        Object.Add(_ground);
        (_wanted, _isNew) = (area, true);
    }

    private void ForgetBefore()
    {
        _before?.Destroy();
        _before = null;
    }
}
