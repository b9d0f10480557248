using Engine.Hosting;
using Modules.Contexts.Application.Loading;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

/// <summary>Holds the first start until the player has accepted the terms of use.</summary>
public sealed class TryShowTermsAndConditions(Func<TermsOfUseController> template, ApplicationUIRoot applicationUIRoot) : ICommand
{
    internal const string AcceptedTermsAndConditionsKey = "TermsAndConditionsAccepted";

    public async Task ExecuteAsync()
    {
        var settings = World.Current.Settings;
        if (settings.GetInt(AcceptedTermsAndConditionsKey) != 0)
            return;
        World.Current.Backstage.IsHurrying = false;
        SignalBus.Get<EnableInputSignal>().Invoke();
        var view = template();
        view.Object.SetActive(false);
        applicationUIRoot.Object.Add(view.Object);
        applicationUIRoot.Refit();
        var splash = ContextsContainer.Get<SplashView>();
        splash.IsLoading = false;
        view.Show();
        await view.GetCloseTask();
        splash.IsLoading = true;
        SignalBus.Get<DisableInputSignal>().Invoke();
        World.Current.Backstage.IsHurrying = true;
        settings.SetInt(AcceptedTermsAndConditionsKey, 1);
    }
}
