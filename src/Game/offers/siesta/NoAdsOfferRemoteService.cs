/*
 * Asks the backend for the run of the no-ads offer. The event type is read from the remote config
 * at each call, so a changed setting goes into the next request.
 */
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.RemoteConfig;

namespace Modules.Contexts.Home.NoAdsOffer;

public sealed class NoAdsOfferRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig, RemoteConfigs remoteConfigs)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<NoAdsOfferResponse>> SendGetRequest() => Post<NoAdsOfferResponse>(
        at => at.NoAdsOfferGetUrl, new NoAdsOfferRequestModel { EventType = remoteConfigs.FirebaseRemoteConfigs.NoAdsOfferConfigModel.EventType });
}
