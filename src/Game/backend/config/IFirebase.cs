using Modules.Infrastructure;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>The online service that holds the deployment's values. It also collects events and failures, and knows players by a property.</summary>
public interface IFirebase : ICrashReporter
{
    /// <summary>True when it can be used on this machine.</summary>
    Task<bool> CheckDependencies();

    void SetUserProperty(string name, string value);

    /// <param name="parameters">Their values are long, double or string.</param>
    void LogEvent(string name, IReadOnlyList<KeyValuePair<string, object>> parameters);

    /// <summary>Asks for the values. False: they can't be had, or there are none.</summary>
    Task<bool> Fetch();

    /// <summary>Makes the values that were fetched last the ones to read.</summary>
    Task Activate();

    /// <summary>The text under a key, or none.</summary>
    string? GetValue(string key);
}
