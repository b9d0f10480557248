using Engine.Time;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>The group of players that the backend puts this one into.</summary>
public sealed class SegmentService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : IRestartableService, ILateUpdate, IDeletable
{
    private readonly SegmentRemoteService _remoteService = new(httpProxy, backendEnvironmentConfig);
    private readonly SegmentDataService _dataService = new(new SaveLoad<SegmentDataModel>("SegmentDataModel"));

    private bool _isInitialized;

    public void Initialize()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        _remoteService.Initialize();
        _dataService.Initialize();
    }

    public void Dispose()
    {
        _isInitialized = false;
        _remoteService.Dispose();
    }

    public void FetchSegment() => FetchSegmentAsync().Forget();

    public string GetSegment() => _dataService.GetSegment();

    public void LateFrameUpdate() => _dataService.LateFrameUpdate();

    public void DeleteData() => _dataService.DeleteData();

    private async Task FetchSegmentAsync()
    {
        var answer = await _remoteService.SendGetSegmentResponse();
        if (!answer.Success)
            return;
        _dataService.SetSegment(answer.Data.Segment);
        SignalBus.Get<AdsDisabledFromBackendSignal>().Invoke(answer.Data.IsAdsDisabled);
    }
}
