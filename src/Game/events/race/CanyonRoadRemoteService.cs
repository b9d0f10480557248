using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.CanyonRoad;

public sealed class CanyonRoadRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig config) : RemoteService(httpProxy, config)
{
    /// <summary>Tells where the player stands, and hears of the race.</summary>
    public Task<ApiResponse<CanyonRoadResponseModel>> Get(int eventType, string tournamentId, int score) =>
        Post<CanyonRoadResponseModel>(
            at => at.CanyonRoadUrl, new CanyonRoadGetRequestModel { TournamentType = eventType, TournamentId = tournamentId, Score = score });

    public Task<ApiResponse<CanyonRoadResponseModel>> Join(int eventType) =>
        Post<CanyonRoadResponseModel>(at => at.CanyonRoadJoinUrl, new CanyonRoadJoinRequestModel { TournamentType = eventType });

    public Task<ApiResponse<CanyonRoadResponseModel>> Claim(int eventType, string tournamentId, int score) =>
        Post<CanyonRoadResponseModel>(
            at => at.CanyonRoadClaimUrl, new CanyonRoadClaimRequestModel { TournamentType = eventType, TournamentId = tournamentId, Score = score });

    public Task<ApiResponse<CanyonRoadGetNextTournamentStartTimeResponseModel>> GetNextTournamentStartTime(int eventType) =>
        Post<CanyonRoadGetNextTournamentStartTimeResponseModel>(
            at => at.CanyonRoadGetNextTournamentStartTimeUrl, new CanyonRoadGetNextTournamentStartTimeRequestModel { TournamentType = eventType });
}
