/*
 * Fetches both permanent lists with one request and turns the text into a response object.
 * Failures of the request and unreadable text both come back as a failed ApiResponse.
 */
using Engine.Hosting;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Home.PermanentLeaderboard;

public sealed class PermanentLeaderboardRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    /// <summary>It comes every two minutes, also in play, and is long: so it is taken apart where no frame waits for it.</summary>
    public async Task<ApiResponse<PermanentLeaderboardResponse>> GetLeaderboard()
    {
        // Asked for as plain text, so that the parsing is left to Read on the backstage.
        var answer = await Get<string>(at => at.LeaderboardGetUrl);
        return answer.Success
            ? await World.Current.Backstage.Make(() => Read(answer.Data))
            : ApiResponse<PermanentLeaderboardResponse>.Fail(answer.Message, answer.StatusCode);
    }

    private static ApiResponse<PermanentLeaderboardResponse> Read(string text)
    {
        // Only JSON errors become a failed answer here; others pass on to the caller, where
        // UpdateLeaderboard catches and logs them.
        try
        {
            return ApiResponse<PermanentLeaderboardResponse>.Ok(Json.Read<PermanentLeaderboardResponse>(text));
        }
        catch (JsonException error)
        {
            return ApiResponse<PermanentLeaderboardResponse>.Fail("error: " + error.Message);
        }
    }
}
