using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Levels;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed class CorvelRemoteConfigsRequest
{
    public string? ConfigName { get; init; }
}

public sealed class CorvelRemoteConfigsResponse
{
    public LevelsConfig? LevelsConfig { get; set; }

    public LoopLevelsConfig? LoopLevelsConfig { get; set; }

    public BlockerIntroConfigModel? BlockerIntroLevelsConfig { get; set; }

    public bool IsSplit { get; set; }

    public string? Gameplay { get; set; }

    public bool IsTrafficMechanic => Gameplay == "trafficv2";

    public bool IsOldMechanic => Gameplay == "wexmoor";
}

public sealed class CorvelRemoteConfigsRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<CorvelRemoteConfigsResponse>> GetConfigs(string? configName) => Post<CorvelRemoteConfigsResponse>(
        at => at.CorvelRemoteConfigsUrl, new CorvelRemoteConfigsRequest { ConfigName = configName }, onlyIfLoggedIn: false);
}
