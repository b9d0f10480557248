using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.SpecialOffer;

public sealed class SpecialOfferRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<SpecialOfferResponse>> SendGetRequest(SpecialOfferRequestModel request) =>
        Post<SpecialOfferResponse>(at => at.SpecialOfferGetUrl, request);

    public Task<ApiResponse<SpecialOfferResponse>> SendClaimRequest(SpecialOfferRequestModel request) =>
        Post<SpecialOfferResponse>(at => at.SpecialOfferClaimUrl, request);
}
