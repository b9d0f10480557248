using System.Numerics;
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
    private Vector3 _place;
    private GameObject? _ground;
    private GameObject? _before;
    private int _settled;
    private bool _isNew;

    /// <summary>Seen beyond the painted part, and until that is ready.</summary>
    public GameObject? Behind { get; init; }

    /// <summary>Gets the ground painted in these colours before anybody sees it. True when it is; to be asked once a frame.</summary>
    public bool IsPainted(Material finish)
    {
        if (_ground is null)
            PaintUnseen(edges.GetArea());
        else if (!IsActiveAndEnabled && HasChanged(edges.GetArea()))
            PaintUnseen(_wanted);
        return _painted == _wanted.Within(Widest) && (_ground?.Get<PaintingRenderer>()?.IsPainted(finish, CameraView.Of(edges.Camera)) ?? true);
    }

    public void OnLateFrame(float seconds)
    {
        var area = edges.GetArea();
        if (Transform.Position != _place)
            area = area.Including(_painted); // boards that slide past lie edge to edge: a narrower one would leave a hole
        _place = Transform.Position;
        bool hasChanged = HasChanged(area);
        if (!_isNew && _ground?.Get<PaintingRenderer>() is not { IsAwaited: true })
            ForgetBefore();
        _isNew = false;
        if (hasChanged)
            Paint(_wanted);
        _ground?.Get<PaintingRenderer>()?.IsIndispensable = _before is null;
        Behind?.SetActive(_wanted != _painted || _ground?.Get<PaintingRenderer>() is { IsReady: false });
    }

    protected override void OnEnabled()
    {
        var area = edges.GetArea();
        if (area.Within(Widest) != _painted)
            PaintUnseen(area);
    }

    /// <summary>True when the window has another shape than the ground, and nobody pulls at it any more.</summary>
    private bool HasChanged(in GroundArea area)
    {
        _settled = area == _wanted ? _settled + 1 : 0;
        _wanted = area;
        return area.Within(Widest) != _painted && _settled >= FramesToSettle;
    }

    /// <summary>Nobody has seen the old one in this window: it would leave the edges bare.</summary>
    private void PaintUnseen(in GroundArea area)
    {
        Paint(area);
        ForgetBefore();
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
