using System.Numerics;
using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure;

public enum ButtonSfxType
{
    RegularButton = 0,
    ToonyButton = 1,
}

/// <summary>
/// A push button. It is felt when it goes down and heard when it comes up, but it clicks only if the finger did not slide away
/// and input was not refreshed meanwhile.
/// </summary>
public class Button : UITouchableElement, ISelectable
{
    private bool _isTouchSuccess;
    private float _depth;
    private Vector3 _place; // of the face while nobody presses it
    private Tween? _motion;

    public event Action? OnSelectSuccessEvent;

    public TouchAnimationConfig TouchAnimationConfig { get; init; } = TouchAnimationConfig.Default;

    public ButtonSfxType ButtonSfxType { get; init; }

    /// <summary>The Escape key presses the top one that a finger could reach: it closes or pauses. On a pop-up with a single button it needs no mark.</summary>
    public bool IsForEscape { get; set; }

    /// <summary>False for one that only tells something.</summary>
    public virtual bool LeadsOn => true;

    /// <summary>What sinks, with its plate if it has one; without a face the button stands still.</summary>
    public GameObject? Face { get; set; }

    public override void OnTouchDown(Vector2 position)
    {
        if (!TouchAnimationConfig.UseOriginalScale)
            SinkTo(TouchAnimationConfig.Depth, TouchAnimationConfig.SinkDuration, Ease.OutQuad);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ButtonClick);
        _isTouchSuccess = true;
    }

    public override void OnTouchUp(Vector2 position)
    {
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(GetSfxTypeForButton());
        EndTouchAnimation();
        if (_isTouchSuccess)
            OnSelectSuccess();
    }

    public override void OnTouchCancel(Vector2 position)
    {
        EndTouchAnimation();
        _isTouchSuccess = false;
    }

    /// <summary>As a finger would, all at once.</summary>
    public void Press()
    {
        OnTouchDown(default);
        OnTouchUp(default);
    }

    public virtual void OnSelectSuccess() => OnSelectSuccessEvent?.Invoke();

    public void ClearAllEvents() => OnSelectSuccessEvent = null;

    public SoundType GetSfxTypeForButton() =>
        ButtonSfxType == ButtonSfxType.ToonyButton ? SoundType.WexmoorButtonToony : SoundType.WexmoorButtonRegular;

    public void EndTouchAnimation()
    {
        if (!TouchAnimationConfig.UseOriginalScale)
            SinkTo(0, TouchAnimationConfig.RiseDuration, Ease.OutBack);
    }

    /// <summary>A row that shows something else when it is back must not click for what it was.</summary>
    protected override void OnDisabled()
    {
        _isTouchSuccess = false;
        _motion?.Kill();
        if (_depth != 0)
            Sink(0);
    }

    private void SinkTo(float depth, float seconds, Ease ease)
    {
        _motion?.Kill();
        if (Face is null || _depth == depth)
            return;
        if (_depth == 0)
            _place = Face.Transform.LocalPosition;
        _motion = Tween.Number(_depth, depth, seconds, Sink, Object).With(ease);
    }

    protected virtual void Sink(float depth)
    {
        _depth = depth;
        Face!.Transform.LocalPosition = _place - new Vector3(0, depth, 0);
        Face.Get<ButtonFace>()?.Sink(depth);
    }
}
