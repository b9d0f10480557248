using Engine.Hosting;
using Engine.Storage;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend;

public enum EnvironmentType
{
    Test = 0,
    Production = 1,
}

/// <summary>Where the backend is: what a deployment changes in its document of this name.</summary>
public sealed class BackendEnvironmentConfig(JObject document)
{
    public EnvironmentType CurrentEnvironment { get; } = (EnvironmentType)(document.Value<int?>("currentEnvironment") ?? 0);

    public EnvironmentSettings TestEnvironmentSettings { get; } = new(document["testEnvironmentSettings"]);

    public EnvironmentSettings ProductionEnvironmentSettings { get; } = new(document["productionEnvironmentSettings"]);

    /// <summary>A published game always asks the production backend, whatever a forgotten switch says.</summary>
    public EnvironmentSettings CurrentSettings => ProductionEnvironmentSettings;

    /// <summary>The document that ships, with the address that this installation sets, if it does.</summary>
    public static BackendEnvironmentConfig Load()
    {
        var config = new BackendEnvironmentConfig(JObject.Parse(Resources.Text("DefaultConfigs/BackendEnvironmentConfig") ?? "{}"));
        if (World.Current.Settings.GetText("BackendAddress") is { Length: > 0 } address)
            config.ProductionEnvironmentSettings.BaseUrl = address;
        return config;
    }
}

/// <summary>One backend's address and its paths, each under the name that the document gives it. Address and path are joined as they are.</summary>
public sealed class EnvironmentSettings(JToken? document)
{
    public string BaseUrl { get; set; } = document?.Value<string>("_baseUrl") ?? "";

    public string SyncUrl => Url("syncUrl");

    public string LoginUrl => Url("loginUrl");

    public string GetDataUrl => Url("getDataUrl");

    public string ChangeProfileUrl => Url("changeProfileUrl");

    public string FacebookLoginUrl => Url("facebookLoginUrl");

    public string StreakLeaderboardGetUrl => Url("streakLeaderboardGetUrl");

    public string StreakLeaderboardClaimUrl => Url("streakLeaderboardClaimUrl");

    public string SetStreakUrl => Url("setStreakUrl");

    public string DeleteDataUrl => Url("deleteDataUrl");

    public string PutFileUrl => Url("putFileUrl");

    public string AckForceFetchUrl => Url("ackForceFetchUrl");

    public string CorvelRemoteConfigsUrl => Url("_corvelRemoteConfigsUrl");

    public string GetGivenSeedsUri => Url("_getGivenSeedsUri");

    public string GetSeedUri => Url("_getSeedUri");

    public string LeaderboardGetUrl => Url("_leaderboardGetUrl");

    public string GetWeeklyLeaderboardUrl => Url("_getWeeklyLeaderboardUrl");

    public string ClaimWeeklyLeaderboardUrl => Url("_claimWeeklyLeaderboardUrl");

    public string SetWeeklyScoreUrl => Url("_setWeeklyScoreUrl");

    public string GetKeyBlazeUrl => Url("_getKeyBlazeUrl");

    public string GetTime => Url("_getTime");

    public string GetDailyMissionUrl => Url("_getDailyMissionUrl");

    public string BroomStreakEventInfoUrl => Url("_broomStreakEventUrl");

    public string CanyonRoadUrl => Url("canyonroadGetUrl");

    public string CanyonRoadSetUrl => Url("canyonRoadSetUrl");

    public string CanyonRoadClaimUrl => Url("canyonRoadClaimUrl");

    public string CanyonRoadJoinUrl => Url("canyonRoadJoinUrl");

    public string CanyonRoadGetNextTournamentStartTimeUrl => Url("canyonRoadGetNextTournamentStartTimeUrl");

    public string GetUserSegmentUrl => Url("getUserSegmentUrl");

    public string EndlessPortalGetUrl => Url("endlessPortalGetUrl");

    public string EndlessPortalClaimUrl => Url("endlessPortalClaimUrl");

    public string SpecialOfferGetUrl => Url("specialOfferGetUrl");

    public string SpecialOfferClaimUrl => Url("specialOfferClaimUrl");

    public string NoAdsOfferGetUrl => Url("noAdsOfferGetUrl");

    public string GetMagicLab => Url("_getMagicLabUrl");

    public string GetAdConfig => Url("_getAdConfig");

    /// <summary>Where authors keep their levels: an address of its own, or beside the backend.</summary>
    public string LevelStoreUrl => document?.Value<string>("levelStoreUrl") is { Length: > 0 } own ? own : BaseUrl;

    private string Url(string path) => BaseUrl + document?.Value<string>(path);
}
