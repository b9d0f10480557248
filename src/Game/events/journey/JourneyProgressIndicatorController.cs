using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>Says beside the road at which level the player is.</summary>
public sealed class JourneyProgressIndicatorController : Component
{
    private const float MoveSeconds = 0.35f;
    private const float FadeSeconds = 0.2f;
    private const float PunchSeconds = 0.4f;

    private static readonly Vector3 Punch = new(0.12f, 0.12f, 0);

    private float? _restX;

    public required Label LevelValueText { get; init; }

    /// <summary>Above the height that it is told.</summary>
    public float PositionOffset { get; init; }

    /// <summary>It comes from this far aside.</summary>
    public float XOffset { get; init; } = 1.2f;

    public void DisableView() => Object.SetActive(false);

    public void UpdateView(float positionY, int level)
    {
        LevelValueText.Text = string.Create(CultureInfo.InvariantCulture, $"Level {level}");
        Transform.LocalPosition = Transform.LocalPosition with { Y = positionY + PositionOffset };
    }

    public Sequence EnableViewAnimated()
    {
        Object.SetActive(true);
        Tweens.KillAll(Object);
        float x = _restX ??= Transform.LocalPosition.X; // an entrance that was cut short left it elsewhere
        Object.Scaled(1);
        var entrance = Sequence.On(Object)
            .Append(Object.MoveLocalXTo(x, MoveSeconds).From(x + XOffset).With(Ease.OutCubic))
            .Join(Object.PunchScale(Punch, PunchSeconds, 4, 0.5f));
        foreach (var renderer in Object.GetAllBelow<Renderer>())
            entrance.Join(renderer.FadeTo(1, FadeSeconds).From(0));
        return entrance;
    }
}
