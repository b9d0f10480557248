using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>A ring that fills clockwise from its top.</summary>
public sealed class CircleProgressBar(float radius, float width) : Component
{
    private const int PointsOfCircle = 48;

    private readonly LineRenderer _line = new()
    {
        Layer = Layers.Flat, Width = _ => width, Gradient = new Gradient((0, Color.Hex(0xFF9F1C))),
    };
    private float _progress;

    public void SetProgress(float progress)
    {
        _progress = Math.Clamp(progress, 0, 1);
        _line.Points.Clear();
        for (int i = 0; i <= MathF.Ceiling(PointsOfCircle * _progress); i++)
        {
            var (x, y) = MathF.SinCos(Math.Min(i / (float)PointsOfCircle, _progress) * MathF.Tau);
            _line.Points.Add(new Vector3(x, y, 0) * radius);
        }
    }

    public Tween PlayProgressAnimation(float progress, float duration, Curve animationCurve) =>
        Tween.Number(_progress, Math.Clamp(progress, 0, 1), duration, SetProgress, Object).With(animationCurve);

    protected override void OnCreated() => Object.Add(new GameObject("Ring").With(_line));
}
