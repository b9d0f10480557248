using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>Remembers the player's segment for starts without a backend.</summary>
public sealed class SegmentDataService(ISaveLoad<SegmentDataModel> saveLoad) : IService, ILateUpdate, IDeletable
{
    private readonly SavedModel<SegmentDataModel> _saved = new(saveLoad);

    public void Initialize() => _saved.Load();

    public void LateFrameUpdate() => _saved.SaveIfMarked();

    public void SetSegment(string? segmentId)
    {
        _saved.Value.Segment = segmentId ?? "";
        MarkDataForLateUpdate();
    }

    public string GetSegment() => _saved.Value.Segment;

    public void MarkDataForLateUpdate() => _saved.Mark();

    public void DeleteData() => _saved.Replace(new SegmentDataModel());
}
