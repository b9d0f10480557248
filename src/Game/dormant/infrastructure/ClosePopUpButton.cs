using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Closes the top pop-up when its button is clicked. Panels of the kit bring their own close button.</summary>
public sealed class ClosePopUpButton : Component
{
    public required Button Button { get; init; }

    public void ClosePopUp() => SignalBus.Get<ClosePopUpSignal>().Invoke();

    protected override void OnCreated() => Button.OnSelectSuccessEvent += ClosePopUp;

    protected override void OnDestroyed() => Button.OnSelectSuccessEvent -= ClosePopUp;
}
