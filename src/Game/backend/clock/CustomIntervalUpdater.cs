/*
 * Signs up with the updater if a login token is there, and turns each of its ticks into a signal
 * that features listen to.
 */
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>The common rhythm in which features ask the backend for news. Without a login there is none.</summary>
public sealed class CustomIntervalUpdater(
    LoginService loginService, CustomUpdater customUpdater, ServerCommunicationModelService serverCommunicationModelService)
    : IService, IBackendTick
{
    private bool _isInitialized;

    public void Initialize()
    {
        int seconds = serverCommunicationModelService.GetCommunicationIntervalInSeconds();
        // Zero or less leaves the updater's interval as it is.
        if (seconds > 0)
            customUpdater.SetBackendUpdateInterval(seconds);
        if (string.IsNullOrEmpty(loginService.TokenService.AccessToken))
            return;
        _isInitialized = true;
        customUpdater.AddCustomIntervalUpdate(this);
        // The first round comes at once instead of after a whole interval.
        CommunicateWithBackend();
    }

    public void Dispose()
    {
        // Without a token nothing was added, so there is nothing to remove.
        if (_isInitialized)
            customUpdater.RemoveCustomIntervalUpdate(this);
    }

    public void CommunicateWithBackend() => SignalBus.Get<CustomIntervalUpdateSignal>().Announce();
}
