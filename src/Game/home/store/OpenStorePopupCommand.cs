using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Home.SpecialOffer;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

/// <summary>Opens the store over whatever is shown; now and then a special offer comes first, and whoever buys it is done. Run it directly, not through the command queue; it ends when the store closes.</summary>
public sealed class OpenStorePopupCommand(StorePopUpArguments arguments) : ICommand
{
    public async Task ExecuteAsync()
    {
        try
        {
            var offers = ContextsContainer.Get<SpecialOfferService>();
            var history = ContextsContainer.Get<InAppPurchaseHistoryService>();
            int purchases = history.GetInAppCount();
            if (offers.ShouldDisplaySpecialOfferBeforeStore())
                await new ShowSpecialOfferPopupCommand((SpecialOfferPopupImpressionSource)arguments.StorePopUpSource).ExecuteAsync();
            offers.CountStoreOpening();
            if (history.GetInAppCount() == purchases)
                await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(arguments);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant("OpenStorePopupCommand:", e);
        }
    }
}
