/*
 * Holds the no-ads offer's settings; the default model leaves the offer disabled.
 */
using Modules.Contexts.Home.NoAdsOffer;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public NoAdsOfferConfigModel NoAdsOfferConfigModel { get; set; } = new();
}
