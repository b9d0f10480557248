using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.StreakTournament;

public sealed class StreakTournamentRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig config) : RemoteService(httpProxy, config)
{
    public Task<ApiResponse<StreakGetLeaderboardResponse>> GetLeaderboard(int progress) =>
        Post<StreakGetLeaderboardResponse>(at => at.StreakLeaderboardGetUrl, new StreakGetLeaderboardRequest { Progress = progress });

    public Task<ApiResponse<string>> SetStreak(int hatCount, int playerProgress) =>
        Post<string>(at => at.SetStreakUrl, new SetStreakRequest { Points = hatCount, Progress = playerProgress });

    /// <summary>Ends the finished tournament and begins the next.</summary>
    public Task<ApiResponse<StreakLeaderboardClaimResponse>> ClaimStreakLeaderboard() =>
        Post<StreakLeaderboardClaimResponse>(at => at.StreakLeaderboardClaimUrl, new StreakLeaderboardClaimRequest());
}
