using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>The offer, and then what was bought. Run it directly, not through the command queue.</summary>
public sealed class ShowSpecialOfferPopupCommand(SpecialOfferPopupImpressionSource source) : ICommand
{
    public Task ExecuteAsync() => Guard.RunAsync(async () =>
    {
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new SpecialOfferPopupArguments(source));
        await ContextsContainer.Get<RewardService>().GiveBulkRewards(CurrencyEarnReason.SpecialOffer);
    });
}

/// <summary>Each offer shows itself once.</summary>
public abstract class ShowSpecialOfferOnce : HomeStep
{
    private readonly SpecialOfferService _offers = ContextsContainer.Get<SpecialOfferService>();

    public override bool IsSkippable() => !_offers.ShouldForceShowPopup();

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable) => _offers.ShouldForceShowPopup()
        ? Show(new ShowSpecialOfferPopupCommand(SpecialOfferPopupImpressionSource.FirstShow).ExecuteAsync())
        : Task.CompletedTask;
}

/// <summary>At the start of a game.</summary>
public sealed class SpecialOfferHomeWelcomingCommand : ShowSpecialOfferOnce;

/// <summary>After a won level.</summary>
public sealed class TryToShowSpecialOfferLobbyReturnCommand : ShowSpecialOfferOnce;
