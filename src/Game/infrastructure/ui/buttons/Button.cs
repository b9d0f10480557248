using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Application.Vibration;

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

    public event Action? OnSelectSuccessEvent;

    public TouchAnimationConfig TouchAnimationConfig { get; init; } = TouchAnimationConfig.Default;

    public ButtonSfxType ButtonSfxType { get; init; }

    /// <summary>What sinks; without one the button stands still.</summary>
    public GameObject? Face { get; set; }

    public override void OnTouchDown(Vector2 position)
    {
        if (!TouchAnimationConfig.UseOriginalScale)
            MoveFace(-TouchAnimationConfig.Depth, TouchAnimationConfig.SinkDuration, Ease.OutQuad);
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

    public virtual void OnSelectSuccess() => OnSelectSuccessEvent?.Invoke();

    public void ClearAllEvents() => OnSelectSuccessEvent = null;

    public SoundType GetSfxTypeForButton() =>
        ButtonSfxType == ButtonSfxType.ToonyButton ? SoundType.WexmoorButtonToony : SoundType.WexmoorButtonRegular;

    public void EndTouchAnimation()
    {
        if (!TouchAnimationConfig.UseOriginalScale)
            MoveFace(0, TouchAnimationConfig.RiseDuration, Ease.OutBack);
    }

    private void MoveFace(float height, float seconds, Ease ease)
    {
        if (Face is not { IsDestroyed: false } face)
            return;
        Tweens.KillAll(face);
        face.MoveLocalYTo(height, seconds).With(ease);
    }
}
