using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>The holder's places below the board and the lines that cars cross on their way in.</summary>
public sealed partial class StackView : Component
{
    /// <summary>The middle of the row.</summary>
    public const float PlaceY = -3.6f;

    /// <summary>The middle of the painted bays; cars stand a little higher, clear of the wheel stops.</summary>
    private const float BayY = -3.66f;

    private const float AlarmSeconds = 0.8f;

    /// <summary>Two flashes, then the lamps stay on.</summary>
    private static readonly Curve AlarmCurve = Curve.Smooth((0, 0), (0.12f, 1), (0.3f, 0.25f), (0.5f, 1), (0.7f, 0.6f), (1, 1));

    private SpriteRenderer[] _lamps = [];
    private Tween? _alarm;
    private SpriteRenderer? _lastSlotWarning;
    private Tween? _lastSlotFlashTween;
    private bool _isLastSlotWarned;

    /// <summary>Cars drive down to this line in the lane between board and holder.</summary>
    public float YLowerLimit { get; init; } = -2.55f;

    /// <summary>Here they are beside their place.</summary>
    public float YUpperLimit { get; init; } = -2.6f;

    public float YLowerLimitSuperUndo { get; init; } = -4.4f;

    public float YUpperLimitSuperUndo { get; init; } = -4.3f;

    /// <summary>The deployment decides whether the last free place flashes.</summary>
    public bool IsLastSlotWarningOn { get; set; }

    public static Vector3 PositionInRow(float place, float y) => new(HolderGround.Bay(place).X, y, 0);

    /// <summary>The row goes on to the right as far as it must.</summary>
    public Vector3 GetPosition(int place) => PositionInRow(place, PlaceY) + Transform.Position;

    public void ToggleLastSlotWarningAnimation(bool isOn)
    {
        StopLastSlotWarningAnimation();
        if (_lastSlotWarning is null)
            return;
        if (isOn && !_isLastSlotWarned)
            SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorLastPlace);
        _isLastSlotWarned = isOn;
        if (isOn)
            SetWarningAlpha(0);
        var fade = Tween.Number(_lastSlotWarning.Alpha, isOn ? 0.75f : 0, isOn ? 0.5f : 0.1f, SetWarningAlpha, _lastSlotWarning)
            .With(Curve.EaseInOut);
        _lastSlotFlashTween = isOn ? fade.Loop(-1, LoopMode.BackAndForth) : fade;
    }

    public void SetWarningAlpha(float alpha)
    {
        _lastSlotWarning?.Color = Color.White.WithAlpha(alpha);
    }

    public void StopLastSlotWarningAnimation()
    {
        _lastSlotFlashTween?.Kill();
        _lastSlotFlashTween = null;
    }

    /// <summary>Every place is taken and no car can leave.</summary>
    public void StartAlarm()
    {
        _alarm?.Kill();
        _alarm = Tween.Number(0, 1, AlarmSeconds, t => SetLamps(AlarmCurve.At(t)), Object);
    }

    public void StopAlarm()
    {
        _alarm?.Kill();
        _alarm = null;
        SetLamps(0);
    }

    private void SetLamps(float alpha)
    {
        foreach (var lamp in _lamps)
            lamp.Alpha = alpha;
    }

    protected override void OnCreated()
    {
        _lamps = AddLamps();
        if (!IsLastSlotWarningOn)
            return;
        _lastSlotWarning = AddLastSlotWarning();
        SetWarningAlpha(0);
    }
}
