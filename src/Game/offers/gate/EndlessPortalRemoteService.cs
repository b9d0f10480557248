/*
 * Posts the offer's two questions through the base class, each to the address its lambda picks;
 * both bring back an EndlessPortalResponse, so EndlessPortalService can choose between them by
 * state and handle the answers alike.
 */
using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.EndlessPortal;

public sealed class EndlessPortalRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<EndlessPortalResponse>> SendGetRequest(EndlessPortalRequestModel request) =>
        Post<EndlessPortalResponse>(at => at.EndlessPortalGetUrl, request);

    /// <summary>The run is over: which one follows?</summary>
    public Task<ApiResponse<EndlessPortalResponse>> SendClaimRequest(EndlessPortalRequestModel request) =>
        Post<EndlessPortalResponse>(at => at.EndlessPortalClaimUrl, request);
}
