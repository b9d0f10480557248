/*
 * Holds the rating settings; the default has no levels, so RateUsService doesn't ask.
 */
using Modules.Contexts.Home.Rating;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public RateUsConfigV2 RateUsConfigV2 { get; set; } = new();
}
