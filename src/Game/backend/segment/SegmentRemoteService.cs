namespace Modules.Contexts.Application.Backend;

public sealed class SegmentRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<SegmentResponse>> SendGetSegmentResponse() => Get<SegmentResponse>(at => at.GetUserSegmentUrl);
}
