using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

public enum SpecialOfferState
{
    Disable = 0,
    ProgressNotEnough = 1,
    NoCache = 2,
    Enable = 3,
    LocalTimeIsUp = 4,
    RemoteTimeIsUp = 5,
    Purchased = 6,
    WrongData = 7,
}

public sealed class SpecialOfferStateService(
    SpecialOfferDataService data, IPlayerService playerService, RemoteConfigs remoteConfigs, IPopUpService popUpService)
    : RunStateService<SpecialOfferState, SpecialOfferStateChangedSignal>
{
    private SpecialOfferConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.SpecialOfferConfigModel;

    public override SpecialOfferState GetState()
    {
        if (!Config.IsEnable)
            return SpecialOfferState.Disable;
        if (playerService.GetLevel() < Config.FirstLevelToShow)
            return SpecialOfferState.ProgressNotEnough;
        if (data.GetCachedBackendResponse() is not { } offer)
            return SpecialOfferState.NoCache;
        if (data.IsPurchased())
            return SpecialOfferState.Purchased;
        if (offer.IsFinished)
            return SpecialOfferState.RemoteTimeIsUp;
        if (DateTimeOffset.FromUnixTimeSeconds(offer.FinishTime).UtcDateTime <= TimeProvider.UtcNow)
            return SpecialOfferState.LocalTimeIsUp;
        return Config.IAPConfigModels.Exists(product => product.ProductId == offer.SegmentedOfferPackage?.IAPProductId)
            ? SpecialOfferState.Enable
            : SpecialOfferState.WrongData;
    }

    public bool CanShowSpecialOffer() => GetState() == SpecialOfferState.Enable;

    /// <summary>Never while the player looks at it: what is shown must be what is sold.</summary>
    public bool ShouldSendGetRequest() => !IsPopupOpen()
        && GetState() is (SpecialOfferState.NoCache or SpecialOfferState.Enable or SpecialOfferState.LocalTimeIsUp or SpecialOfferState.WrongData);

    public bool ShouldSendClaimRequest() => !IsPopupOpen() && GetState() is (SpecialOfferState.RemoteTimeIsUp or SpecialOfferState.Purchased);

    private bool IsPopupOpen() => popUpService.IsPopUpOpen(nameof(SpecialOfferPopup));
}
