using System.Numerics;
using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// A switch with two states. A tap that did not slide away flips it and tells the new state; <see cref="SetToggle"/> shows a
/// state and tells nobody.
/// </summary>
public abstract class BaseToggle : UITouchableElement, ISelectable
{
    private bool _isTouchSuccess;

    public event Action<bool>? OnToggleChanged;

    public bool IsToggleOn { get; private set; }

    public void ClearAllEvents() => OnToggleChanged = null;

    public void SetToggle(bool isOn)
    {
        IsToggleOn = isOn;
        ShowState();
    }

    public virtual void OnSelectSuccess()
    {
        IsToggleOn = !IsToggleOn;
        ShowState();
        RaiseChanged();
    }

    public override void OnTouchDown(Vector2 position) => _isTouchSuccess = true;

    public override void OnTouchUp(Vector2 position)
    {
        if (_isTouchSuccess)
            OnSelectSuccess();
    }

    public override void OnTouchCancel(Vector2 position) => _isTouchSuccess = false;

    protected abstract void ShowState();

    protected void RaiseChanged() => OnToggleChanged?.Invoke(IsToggleOn);

    protected void Flip() => IsToggleOn = !IsToggleOn;
}

/// <summary>Shows an extra object while it is off.</summary>
public sealed class SimpleToggle : BaseToggle
{
    public required GameObject ToggleOffObject { get; init; }

    protected override void ShowState() => ToggleOffObject.SetActive(!IsToggleOn);
}

/// <summary>Its knob jumps between two places.</summary>
public sealed class Toggle : BaseToggle
{
    public required Transform ToggleButton { get; init; }

    public required Transform ToggleOnPosition { get; init; }

    public required Transform ToggleOffPosition { get; init; }

    protected override void ShowState() => ToggleButton.Position = (IsToggleOn ? ToggleOnPosition : ToggleOffPosition).Position;
}

/// <summary>Slides to its new state and takes no second tap until it has arrived.</summary>
public sealed class RadioToggle : BaseToggle
{
    private const float BusySeconds = 0.3f;

    private Tween? _animTween;
    private bool _isBusy;

    public required RadioToggleAnimation Animation { get; init; }

    public override void OnSelectSuccess()
    {
        if (_isBusy)
            return;
        Flip();
        RaiseChanged();
        if (IsToggleOn)
            Animation.PlayOnAnimation();
        else
            Animation.PlayOffAnimation();
        _isBusy = true;
        _animTween = Tween.Delay(BusySeconds, () => _isBusy = false, Object);
    }

    protected override void ShowState()
    {
        _animTween?.Kill();
        _isBusy = false;
        if (IsToggleOn)
            Animation.PlayOnIdleAnimation();
        else
            Animation.PlayOffIdleAnimation();
    }
}
