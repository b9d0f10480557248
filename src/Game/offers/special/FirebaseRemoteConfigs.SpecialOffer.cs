using Modules.Contexts.Home.SpecialOffer;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public SpecialOfferConfigModel SpecialOfferConfigModel { get; set; } = new();
}
