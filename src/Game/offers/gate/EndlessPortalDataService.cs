/*
 * Holds the offer's saved state in two parts: the synced one with event id and step index, and the
 * rest with the cached response and the shown flag. Each setter changes the model and then calls
 * Mark.
 */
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

    /// <summary>The run that the steps belong to, also after its end.</summary>
    public string GetEventId() => SyncedPart.EventId;

    /// <summary>
    /// With isNew the response mustn't be null. Without it a null response only drops the cached
    /// run: id and step index stay, so GetEventId still names the run that ended.
    /// </summary>
    public void CacheBackendResponse(EndlessPortalResponse? response, bool isNew)
    {
        if (isNew)
        {
            // A fresh object takes the index back to 0 together with the new id.
            SyncedPart = new EndlessPortalSyncableDataModel { EventId = response!.EventId };
            Model.ForceShownAtEventStart = false;
        }

        Model.EndlessPortalResponse = response;
        Mark();
    }

    public bool GetForceShownAtEventStart() => Model.ForceShownAtEventStart;

    public void SetForceShownAtEventStart()
    {
        Model.ForceShownAtEventStart = true;
        Mark();
    }
}
