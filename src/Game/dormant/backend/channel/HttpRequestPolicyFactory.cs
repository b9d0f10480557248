using Engine.Hosting;

namespace Modules.Contexts.Application.Backend;

public sealed class ProxyFactoryParams
{
    /// <summary>How often a failed request is repeated; 0: never.</summary>
    public int Retry { get; init; } = 3;

    /// <summary>Seconds for each attempt; 0: as long as all of them may take.</summary>
    public float TimeOut { get; init; } = 5;
}

/// <summary>Sends a request with patience. The game's own calls do without: each comes again by itself.</summary>
public static class HttpRequestPolicyFactory
{
    private const double OverallSeconds = 50;
    private const double Pause = 0.75;

    public static Func<Func<HttpRequestMessage>, Task<HttpAnswer>> Get(ProxyFactoryParams parameters) => async makeRequest =>
    {
        var time = World.Current.Time;
        double end = time.Now + OverallSeconds;
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                using var request = makeRequest();
                double left = end - time.Now;
                var answer = await Exchange.Send(request, parameters.TimeOut > 0 ? Math.Min(left, parameters.TimeOut) : left);
                if ((int)answer.Status < 500 || attempt > parameters.Retry)
                    return answer;
            }
            catch (Exception error) when (error is HttpRequestException or TimeoutException && attempt <= parameters.Retry && time.Now < end)
            {
                // The next attempt may do better.
            }

            await time.Delay(Pause * attempt);
        }
    };
}
