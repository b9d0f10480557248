using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>What the player hears and feels when a finger meets a car, wherever that stands.</summary>
public static class TapAnswer
{
    public static void Accept() => Answer(SoundType.WexmoorActiveCarClick, VibrationType.CollectableCar);

    /// <summary>The item stays where it is; a car shakes its head.</summary>
    public static void Refuse(IBoardItem boardItem)
    {
        boardItem.GetComponent<ICarMotion>()?.PlayObscuredIdleAnimation();
        Answer(SoundType.WexmoorPassiveCarClick, VibrationType.NonCollectableCar);
    }

    private static void Answer(SoundType sound, VibrationType vibration)
    {
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(sound);
        SignalBus.Get<PlayVibrationSignal>().Invoke(vibration);
    }
}
