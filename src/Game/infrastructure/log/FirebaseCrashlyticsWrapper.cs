namespace Modules.Infrastructure;

/// <summary>The online service that collects failures.</summary>
public interface ICrashReporter
{
    void RecordException(Exception exception);
}

/// <summary>
/// Where every caught failure goes. It always reaches the local <see cref="FailureLog"/>; the important ones also go online,
/// once the service is up.
/// </summary>
public static class FirebaseCrashlyticsWrapper
{
    private sealed class State
    {
        public ICrashReporter? Reporter;
    }

    private static readonly PerGame<State> Current = new(() => new State());

    public static void SetInitialized(ICrashReporter reporter) => Current.Value.Reporter = reporter;

    /// <summary>Says where the game caught the error and went on.</summary>
    public static void LogExceptionImportant(string where, Exception error) =>
        LogExceptionImportant(new HandledException($"{where} {error.Message}", error.ToString()));

    public static void LogExceptionImportant(Exception exception)
    {
        LogException(exception);
        try
        {
            Current.Value.Reporter?.RecordException(exception);
        }
        catch (Exception failure)
        {
            LogException(failure);
        }
    }

    /// <summary>For failures that are part of a normal day, such as a lost connection.</summary>
    public static void LogException(Exception exception) => FailureLog.Current.Add(exception);
}
