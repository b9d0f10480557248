/*
 * Holds the endless offer's settings, starting from a default model, not null.
 */
using Modules.Contexts.Home.EndlessPortal;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public EndlessOfferConfigModel EndlessOfferConfigModel { get; set; } = new();
}
