using Modules.Contexts.Application.Economy;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public GameEconomyModel GameEconomyModel { get; set; } = new();
}
