using System.Globalization;
using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>The upright track, filled as high as the cat is, and the marker that shows her wins. It stands on its lower end.</summary>
public sealed class BroomStreakProgressBar : Component
{
    private const float TrackWidth = 0.72f, FillWidth = 0.46f, Foot = 0.3f;

    private readonly Image _fill = Kit.Sliced("events/moon/fill", FillWidth, 1);
    private readonly Label _number = Kit.Text("0", TextLook.Title with { Size = 0.62f });
    private readonly ParticleEmitter _trail = Kit.Sparks(1.5f);

    public BroomStreakProgressBar(float height)
    {
        var track = Kit.Sliced("events/moon/track", TrackWidth, height + 2 * Foot);
        _trail.Effect = _trail.Effect! with { Burst = 0, Rate = 30, Direction = (100, 260), Speed = (0.8f, 2), Area = new Vector2(0.45f, 0.1f) };
        _trail.Order = 0; // behind the marker and its number
        Marker = new GameObject("Marker").Add(_trail.Object.At(0, -0.35f)).With(Kit.Picture("events/moon/marker", 1.25f).With(_number, 0, -0.06f));
        new GameObject("Track").With(this).Add(track.Object.At(0, height / 2), _fill);
    }

    /// <summary>Travels in front of the stops' numbers, so it is laid over them.</summary>
    public GameObject Marker { get; }

    public void SetPivotText(int wins) => _number.Text = wins.ToString(CultureInfo.InvariantCulture);

    /// <summary>Stars drop from the marker; those that have dropped fade by themselves.</summary>
    public void ToggleParticle(bool isOn)
    {
        if (isOn)
            _trail.Play();
        else
            _trail.Stop();
    }

    public void SetProgress(float height)
    {
        _fill.SpriteRenderer.Size = new Vector2(FillWidth, height + Foot);
        _fill.Object.At(0, (height - Foot) / 2);
        Marker.At(Marker.Transform.LocalPosition.X, height);
    }
}
