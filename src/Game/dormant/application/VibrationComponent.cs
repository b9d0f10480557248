using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Vibration;

/// <summary>Lets an object be felt when something happens to it: bind <see cref="Vibrate"/> to the event.</summary>
public sealed class VibrationComponent : Component
{
    public required VibrationType VibrationType { get; init; }

    public void Vibrate() => SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType);
}
