using Modules.Contexts.Application.RemoteConfig;

namespace Modules.Contexts.Application.Backend;

public sealed class ServerCommunicationModelService(RemoteConfigs remoteConfigs)
{
    public int GetCommunicationIntervalInSeconds() =>
        remoteConfigs.FirebaseRemoteConfigs.ServerCommunicationModel.CommunicationIntervalInSeconds;
}
