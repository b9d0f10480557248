using Engine.Time;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>
/// Knows whether the device's date is the true one. While it isn't, events go by the last time that the backend told.
/// </summary>
public sealed class RemoteTimeService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig, CustomUpdater customUpdater)
    : IService, ISecondUpdate
{
    private const int FirstCoolDown = 10;
    private const int LongestCoolDown = 300;

    private int _coolDownDurationAsSeconds;
    private int _elapsedCoolDown;

    /// <summary>The last answer, in local time. It stands still.</summary>
    public DateTime RemoteTime { get; private set; }

    public bool ByPassRemoteTimeCheck { get; set; }

    public void Initialize()
    {
        ByPassRemoteTimeCheck = false;
        _coolDownDurationAsSeconds = FirstCoolDown;
        _elapsedCoolDown = 0;
        RemoteTime = DateTime.MinValue;
        GetAndSetRemoteTime();
        customUpdater.AddSecondUpdate(this);
    }

    public void Dispose() => customUpdater.RemoveSecondUpdate(this);

    public void SecondUpdate()
    {
        if (IsRemoteDaySameWithLocalDay())
            return;
        if (_elapsedCoolDown < _coolDownDurationAsSeconds)
        {
            _elapsedCoolDown++;
            return;
        }

        _coolDownDurationAsSeconds = Math.Min(2 * _coolDownDurationAsSeconds, LongestCoolDown);
        _elapsedCoolDown = 0;
        GetAndSetRemoteTime();
    }

    public bool IsRemoteDaySameWithLocalDay() => ByPassRemoteTimeCheck || RemoteTime.Date == TimeProvider.Now.Date;

    public DateTime GetUniversalRemoteTime() => IsRemoteDaySameWithLocalDay() ? TimeProvider.UtcNow : RemoteTime.ToUniversalTime();

    public void GetAndSetRemoteTime() => FetchAsync().Forget();

    public Task<ApiResponse<RemoteTimeResponse>> GetRemoteTime() =>
        httpProxy.Get<RemoteTimeResponse>(new Uri(backendEnvironmentConfig.ProductionEnvironmentSettings.GetTime));

    private async Task FetchAsync()
    {
        var answer = await GetRemoteTime();
        if (answer.Success && answer.Data.CurrentTime >= 1)
            RemoteTime = DateTimeOffset.FromUnixTimeSeconds(answer.Data.CurrentTime).LocalDateTime;
    }
}
