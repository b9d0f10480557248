using System.Numerics;
using Engine.Hosting;
using Engine.Input;

namespace Modules.Infrastructure;

/// <summary>
/// The one place where touches enter the game. A running tutorial gets them first, then the interface under the finger, then the
/// board.
/// </summary>
public sealed partial class InputService(
    CameraService cameraService, UIRaycaster uiRaycaster, IPopUpService popUpService, params IBoardTutorial[] tutorials)
    : IFrameUpdate, IDisposable
{
    private const string NoInternetPopUp = "NoInternetConnectionPopUp";

    private Func<bool>? _isNoInternetPopupEnable;
    private bool _isSwitchedOn;

    public UIRaycaster UIRaycaster { get; } = uiRaycaster;

    /// <summary>Set by the scene that owns it.</summary>
    public IInputSystem? CurrentInputSystem { get; set; }

    /// <summary>Whether any touch is answered.</summary>
    public bool IsActive => _isSwitchedOn && InputBlock.Open.All(block => block.Allowed is not null);

    /// <summary>Whether the board gets touches; buttons work either way.</summary>
    public bool IsInputSystemEnabled { get; private set; }

    public Func<bool> HasInternetConnection { get; init; } = () => true;

    /// <summary>The class of the home screen's big button.</summary>
    public Type PlayButton { get; init; } = typeof(Button);

    public void Initialize()
    {
        SignalBus.Get<EnableInputSignal>().Subscribe(ActivateAfterDisableInteraction);
        SignalBus.Get<DisableInputSignal>().Subscribe(Deactivate);
        SignalBus.Get<EnableInputSystemSignal>().Subscribe(EnableInputSystem);
        SignalBus.Get<DisableInputSystemSignal>().Subscribe(DisableInputSystem);
        SignalBus.Get<RefreshInputsSignal>().Subscribe(Refresh);
        SignalBus.Get<EnableInputSignalForOnlyPlayButton>().Subscribe(ActivateOnlyForPlayButtonAfterDisableInteraction);
        SignalBus.Get<EnableInputSignalForOnlyType>().Subscribe(ActivateOnlyForSelectedBoosterButtonAfterDisableInteraction);
    }

    public void Dispose()
    {
        UIRaycaster.Dispose();
        _isSwitchedOn = false;
        SignalBus.Leave(this);
    }

    /// <summary>Known only after start-up: whether a touch without a connection asks for one first.</summary>
    public void SetRemoteConfigs(Func<bool> isNoInternetPopupEnable) => _isNoInternetPopupEnable = isNoInternetPopupEnable;

    public void FrameUpdate(float elapsedSeconds) => UpdateSystem();

    public void Activate()
    {
        Refresh();
        _isSwitchedOn = true;
    }

    public void Deactivate()
    {
        // A finger that is still down can't come up any more: what it holds must not stay pressed.
        Refresh();
        _isSwitchedOn = false;
        UIRaycaster.RemoveLimits();
    }

    public void EnableInputSystem() => IsInputSystemEnabled = true;

    public void DisableInputSystem() => IsInputSystemEnabled = false;

    public void MouseMove(Vector2 screenPosition)
    {
        if (CurrentInputSystem is IMouseMove mover)
            mover.MouseMove(Flat(cameraService.InterfacePoint(screenPosition)));
    }

    private void ActivateAfterDisableInteraction()
    {
        Activate();
        UIRaycaster.RemoveLimits();
    }

    private void ActivateOnlyForPlayButtonAfterDisableInteraction() =>
        ActivateOnlyForSelectedBoosterButtonAfterDisableInteraction(PlayButton);

    private void ActivateOnlyForSelectedBoosterButtonAfterDisableInteraction(Type type)
    {
        Activate();
        UIRaycaster.LimitRaycastElement(type);
    }

    private bool AsksForConnection()
    {
        if (_isNoInternetPopupEnable?.Invoke() != true || popUpService.IsPopUpOpen(NoInternetPopUp) || HasInternetConnection())
            return false;
        SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = NoInternetPopUp });
        return popUpService.IsPopUpOpen(NoInternetPopUp); // without the question every touch would be lost
    }

    /// <summary>What lies under the point of the interface, which is drawn straight, unlike the leaning board.</summary>
    private Ray InterfaceRay(Vector2 screenPosition)
    {
        var near = cameraService.CurrentCamera!.ScreenToWorld(screenPosition, 0);
        var far = cameraService.CurrentCamera.ScreenToWorld(screenPosition, 1);
        return new Ray(near, Vector3.Normalize(far - near));
    }

    private static bool IsInside(Vector2 point)
    {
        var screen = World.Current.Screen;
        return point.X > 0 && point.X < screen.Width - 1 && point.Y > 0 && point.Y < screen.Height - 1;
    }
}
