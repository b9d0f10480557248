using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.WeeklyTournament;

public sealed class WeeklyTournamentRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<WeeklyGetLeaderboardResponse>> GetLeaderboard(int progress) =>
        Post<WeeklyGetLeaderboardResponse>(at => at.GetWeeklyLeaderboardUrl, new WeeklyGetLeaderboardRequest { Progress = progress });

    public Task<ApiResponse<WeeklyLeaderboardClaimResponse>> ClaimWeeklyLeaderboard(int progress) =>
        Post<WeeklyLeaderboardClaimResponse>(at => at.ClaimWeeklyLeaderboardUrl, new WeeklyLeaderboardClaimRequest { Progress = progress });

    public Task<ApiResponse<string>> SetScore(int score, int playerProgress, string tournamentId) => Post<string>(
        at => at.SetWeeklyScoreUrl, new SetWeeklyRequest { Points = score, Progress = playerProgress, TournamentId = tournamentId });
}
