using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>Remembers the offer and what became of it. Other devices only learn whether it was bought.</summary>
public sealed class SpecialOfferDataService(ISaveLoad<SpecialOfferDataModel> saveLoad)
    : SavedService<SpecialOfferDataModel, SpecialOfferSyncableDataModel>(saveLoad, "SpecialOfferSyncableDataModel"), IInitializable
{
    protected override SpecialOfferSyncableDataModel SyncedPart
    {
        get => Model.SpecialOfferSyncableDataModel;
        set => Model.SpecialOfferSyncableDataModel = value;
    }

    public SpecialOfferResponse? GetCachedBackendResponse() => Model.SpecialOfferResponse;

    /// <summary>Another offer begins anew.</summary>
    public void CacheBackendResponse(SpecialOfferResponse? response)
    {
        if (response is null || response.EventId != Model.SpecialOfferResponse?.EventId)
            (SyncedPart.IsPurchased, Model.IsPopupShown, Model.PopupTriggerCount) = (false, false, 0);
        Model.SpecialOfferResponse = response;
        Mark();
    }

    public bool IsPurchased() => SyncedPart.IsPurchased || GetCachedBackendResponse() is { IsClaimed: true };

    public void SetIsPurchased()
    {
        SyncedPart.IsPurchased = true;
        Mark();
    }

    public bool IsPopupShown() => Model.IsPopupShown;

    public void SetIsPopupShown()
    {
        Model.IsPopupShown = true;
        Mark();
    }

    public int GetPopupTriggerCount() => Model.PopupTriggerCount;

    public void IncrementPopupTriggerCount()
    {
        Model.PopupTriggerCount++;
        Mark();
    }
}
