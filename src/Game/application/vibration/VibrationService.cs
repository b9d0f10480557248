/*
 * Two signals drive this service: one asks for a vibration, the other changes the player's
 * preference. A request passes through all the conditions and is then looked up in the table and
 * handed to the runner, which plays it over the following frames. The preference lives in the
 * model that the base class loads and saves.
 */
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Vibration;

public sealed class VibrationModel
{
    /// <summary>
    /// On until the player decides otherwise.
    /// </summary>
    public bool IsVibrationOn { get; set; } = true;
}

/// <summary>Lets the player feel what other features ask for by signal, if the device can, the player wants it and the configuration allows it.</summary>
public sealed class VibrationService(
    ISaveLoad<VibrationModel> saveLoad,
    RemoteConfigs remoteConfigs,
    VibrationConfigs vibrationConfigs,
    FeedbackRunner feedbackRunner,
    AndroidVibration androidVibration) : LocalService<VibrationModel>(saveLoad), IService
{
    public override void Initialize()
    {
        base.Initialize();
        SignalBus.Get<VibrationPreferenceChangedSignal>().Subscribe(OnVibrationPreferenceChanged);
        SignalBus.Get<PlayVibrationSignal>().Subscribe(OnPlayVibration);
    }

    /// <summary>The switches for it are hidden otherwise.</summary>
    public bool IsVibrationSupported() => androidVibration.IsSupported;

    public bool GetVibrationPreference() => Model.IsVibrationOn;

    private void OnPlayVibration(VibrationType type)
    {
        // Tested only when a vibration is asked for: a pattern that already runs is played to its
        // end even if the player switches vibration off meanwhile.
        if (IsVibrationSupported() && GetVibrationPreference()
            && remoteConfigs.FirebaseRemoteConfigs.RootLevelConfigModel.IsVibrationOn
            && vibrationConfigs.GetVibration(type) is { } pattern)
            feedbackRunner.AddAndroidFeedback(pattern);
    }

    /// <summary>
    /// The new value isn't compared with the old one, so each signal marks the model and sends an
    /// event.
    /// </summary>
    private void OnVibrationPreferenceChanged(bool isOn)
    {
        Model.IsVibrationOn = isOn;
        Mark();
        if (isOn)
            EventSender.Instance.SendVibrationEnabledEvent();
        else
            EventSender.Instance.SendVibrationDisabledEvent();
    }
}
