using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>Remembers the run and how far the player has come in it.</summary>
public sealed class EndlessPortalDataService(ISaveLoad<EndlessPortalDataModel> saveLoad)
    : SavedService<EndlessPortalDataModel, EndlessPortalSyncableDataModel>(saveLoad, "EndlessPortalSyncDataModel"), IInitializable
{
    protected override EndlessPortalSyncableDataModel SyncedPart
    {
        get => Model.EndlessPortalSyncableDataModel;
        set => Model.EndlessPortalSyncableDataModel = value;
    }

    public int GetCurrentStepIndex() => SyncedPart.CurrentStepIndex;

    public void SetCurrentStepIndex(int index)
    {
        SyncedPart.CurrentStepIndex = index;
        Mark();
    }

    public EndlessPortalResponse? GetCachedBackendResponse() => Model.EndlessPortalResponse;

    /// <summary>True when another run has begun than the last one, however long ago that was.</summary>
    public bool CacheBackendResponse(EndlessPortalResponse? response)
    {
        bool isNew = response is not null && response.EventId != SyncedPart.EventId;
        if (isNew)
        {
            SyncedPart = new EndlessPortalSyncableDataModel { EventId = response!.EventId };
            Model.ForceShownAtEventStart = false;
        }

        Model.EndlessPortalResponse = response;
        Mark();
        return isNew;
    }

    public bool GetForceShownAtEventStart() => Model.ForceShownAtEventStart;

    public void SetForceShownAtEventStart()
    {
        Model.ForceShownAtEventStart = true;
        Mark();
    }
}
