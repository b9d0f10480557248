using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

public sealed class SegmentRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig) : IService
{
    private CancellationTokenSource _cancellationTokenSource = new();

    public void Initialize() => _cancellationTokenSource = new CancellationTokenSource();

    public void Dispose() => _cancellationTokenSource.Cancel();

    public void CancelRequests()
    {
        Dispose();
        Initialize();
    }

    public Task<ApiResponse<SegmentResponse>> SendGetSegmentResponse() => httpProxy.Get<SegmentResponse>(
        new Uri(backendEnvironmentConfig.ProductionEnvironmentSettings.GetUserSegmentUrl), _cancellationTokenSource);
}
