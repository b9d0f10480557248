using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>Starts the ads once it is known what the player agreed to. If that fails there are none in this run.</summary>
public sealed class AskIdfaAndInitAdServiceCommand(IdfaService idfaService, AdService adService, bool hasUserConsent) : ICommand
{
    public async Task ExecuteAsync()
    {
        try
        {
            await idfaService.RequestATTAndCacheIdfa();
            await adService.Initialize(hasUserConsent);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(e);
        }
    }
}
