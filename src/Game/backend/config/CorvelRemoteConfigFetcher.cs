using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Asks for the order of the levels: once while the game starts, and then on and on in the background.</summary>
public sealed class CorvelRemoteConfigFetcher(FirebaseRemoteConfigs firebaseRemoteConfigs, CorvelRemoteConfigsRemoteService remoteService)
{
    private const double FetchTimeoutSeconds = 3;
    private const int MaxAttemptCount = 10;

    private int _regularLevelAttemptCount;

    /// <summary>What the last successful answer held.</summary>
    public CorvelRemoteConfigsResponse? CorvelRemoteConfigsResponse { get; private set; }

    public async Task<ApiResponse<CorvelRemoteConfigsResponse>> FetchCorvelRemoteConfigsWithTimeout()
    {
        var request = Ask();
        if (!await World.Current.Time.Within(request, FetchTimeoutSeconds) || await request is not { Success: true } response)
            return ApiResponse<CorvelRemoteConfigsResponse>.Fail("Failed to fetch regular config.");
        CorvelRemoteConfigsResponse = response.Data;
        return response;
    }

    public void ContinueFetchingCorvelRemoteConfigsInBackground(Action? onSuccessAction) => Continue(onSuccessAction).Forget();

    private Task<ApiResponse<CorvelRemoteConfigsResponse>> Ask() => remoteService.GetConfigs(firebaseRemoteConfigs.BELevelConfig.ConfigName);

    private async Task Continue(Action? onSuccessAction)
    {
        try
        {
            for (double wait = FetchTimeoutSeconds; _regularLevelAttemptCount < MaxAttemptCount; wait *= _regularLevelAttemptCount)
            {
                _regularLevelAttemptCount++;
                if (await Ask() is { Success: true } response)
                {
                    CorvelRemoteConfigsResponse = response.Data;
                    onSuccessAction?.Invoke();
                    return;
                }

                await World.Current.Time.Delay(wait);
            }
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(
                new HandledException(e.Message, "CorvelRemoteConfigFetcher ContinueFetchingRegularLevelsInBackground"));
        }
    }
}
