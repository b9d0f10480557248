using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.NoAdsOffer;

/// <summary>The offer, and then what was bought. Run it directly, not through the command queue.</summary>
public sealed class ShowNoAdsOfferPopupCommand : ICommand
{
    public Task ExecuteAsync() => Guard.RunAsync(async () =>
    {
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new NoAdsOfferPopupArguments());
        await ContextsContainer.Get<RewardService>().GiveBulkRewards(CurrencyEarnReason.NoAdsOffer);
    });
}

/// <summary>After a won level the offer shows itself, once a game.</summary>
public sealed class TryToShowNoAdsOfferLobbyReturnCommand : HomeStep
{
    private readonly NoAdsOfferService _offer = ContextsContainer.Get<NoAdsOfferService>();

    public override bool IsSkippable() => !_offer.ShouldForceShowPopup();

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (!_offer.ShouldForceShowPopup())
            return Task.CompletedTask;
        _offer.MarkPopupShown();
        return Show(new ShowNoAdsOfferPopupCommand().ExecuteAsync());
    }
}
