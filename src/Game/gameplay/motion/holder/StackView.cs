using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>The holder's places below the board and the lines that cars cross on their way in.</summary>
public sealed partial class StackView : Component
{
    /// <summary>The middle of the row.</summary>
    public const float PlaceY = -3.6f;

    /// <summary>The middle of the painted bays; cars stand a little higher, clear of the wheel stops.</summary>
    private const float BayY = -3.66f;

    private SpriteRenderer? _lastSlotWarning;
    private Tween? _lastSlotFlashTween;

    /// <summary>Cars drive down to this line in the lane between board and holder.</summary>
    public float YLowerLimit { get; init; } = -2.6f;

    /// <summary>Here they are beside their place.</summary>
    public float YUpperLimit { get; init; } = -2.75f;

    public float YLowerLimitSuperUndo { get; init; } = -4.4f;

    public float YUpperLimitSuperUndo { get; init; } = -4.3f;

    /// <summary>The deployment decides whether the last free place flashes.</summary>
    public bool IsLastSlotWarningOn { get; set; }

    public static Vector3 PositionInRow(int place, float y) => new(HolderGround.Bay(place).X, y, 0);

    /// <summary>The row goes on to the right as far as it must.</summary>
    public Vector3 GetPosition(int place) => PositionInRow(place, PlaceY) + Transform.Position;

    public void ToggleLastSlotWarningAnimation(bool isOn)
    {
        StopLastSlotWarningAnimation();
        if (_lastSlotWarning is null)
            return;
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

    protected override void OnCreated()
    {
        if (!IsLastSlotWarningOn)
            return;
        _lastSlotWarning = AddLastSlotWarning();
        SetWarningAlpha(0);
    }
}
