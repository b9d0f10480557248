using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>Remembers the player's segment for starts without a backend.</summary>
public sealed class SegmentDataService(ISaveLoad<SegmentDataModel> saveLoad) : LocalService<SegmentDataModel>(saveLoad), IService
{
    public void SetSegment(string? segmentId)
    {
        Model.Segment = segmentId ?? "";
        MarkDataForLateUpdate();
    }

    public string GetSegment() => Model.Segment;

    public void MarkDataForLateUpdate() => Mark();
}
