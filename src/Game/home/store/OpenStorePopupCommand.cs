using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Purchases;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

/// <summary>
/// Opens the store over whatever is shown; an offer may come first, and whoever buys it is done. Run it directly, not through the command
/// queue; it ends when the store closes.
/// </summary>
public sealed class OpenStorePopupCommand(StorePopUpArguments arguments) : ICommand
{
    public async Task ExecuteAsync()
    {
        try
        {
            var history = ContextsContainer.Get<InAppPurchaseHistoryService>();
            int purchases = history.GetInAppCount();
            foreach (var offer in ContextsContainer.Get<GameFeatures>().BeforeStore)
                await offer(arguments.StorePopUpSource);
            if (history.GetInAppCount() == purchases)
                await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(arguments);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant("OpenStorePopupCommand:", e);
        }
    }
}
