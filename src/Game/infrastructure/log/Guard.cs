namespace Modules.Infrastructure;

/// <summary>Calls into features at moments when the game must go on, whatever they do.</summary>
public static class Guard
{
    /// <summary>A failure is reported, not thrown.</summary>
    public static void Run(Action call) => Ask(() => { call(); return true; }, otherwise: false);

    /// <summary>The same for what takes its time.</summary>
    public static async Task RunAsync(Func<Task> call)
    {
        try
        {
            await call();
        }
        catch (Exception exception)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(exception);
        }
    }

    public static T Ask<T>(Func<T> question, T otherwise)
    {
        try
        {
            return question();
        }
        catch (Exception exception)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(exception);
            return otherwise;
        }
    }
}
