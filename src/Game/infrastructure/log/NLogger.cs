using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using Engine.Hosting;

namespace Modules.Infrastructure;

/// <summary>What a log may show of a call to a server.</summary>
public interface IRequest
{
    object? PayloadAsObject { get; }
}

/// <summary>Diagnostics for developers. Most of it is silent until the debug options switch it on.</summary>
public static class NLogger
{
    private sealed class State
    {
        public bool IsEnabled;
        public TextWriter Output = Console.Out;
    }

    private static readonly PerGame<State> Current = new(() => new State());

    public static bool IsEnabled
    {
        get => Current.Value.IsEnabled;
        set => Current.Value.IsEnabled = value;
    }

    public static TextWriter Output
    {
        get => Current.Value.Output;
        set => Current.Value.Output = value;
    }

    private static string Seconds => ((float)World.Current.Time.Now).ToString(CultureInfo.InvariantCulture);

    public static void Log(string message)
    {
        if (IsEnabled)
            Output.WriteLine($"{Seconds} {message}");
    }

    public static void Log(string serviceName, string methodName, string message)
    {
        if (IsEnabled)
            Output.WriteLine($"{Seconds} {serviceName}::{methodName}::{message}");
    }

    public static void LogWithMethodName(string message, [CallerMemberName] string memberName = "", [CallerFilePath] string filePath = "")
    {
        if (IsEnabled)
            Output.WriteLine($"[{Path.GetFileNameWithoutExtension(filePath)}.{memberName}] {message}");
    }

    public static void LogWarning(string warning) => Write(warning);

    public static void LogError(string message) => Write(message);

    public static void LogError(string message, string info) => Write(message + info);

    /// <summary>Written whatever the switch says, as are calls to a server and dictionaries.</summary>
    public static void LogException(Exception exception) => Output.WriteLine(exception);

    public static void LogException(Exception exception, object? context) => Write($"{context} {exception}");

    /// <summary>Tokens and ids in the payload are masked: logs get shared.</summary>
    public static void LogHttp(IRequest httpRequestModel) =>
        Output.WriteLine($"Method:{httpRequestModel.PayloadAsObject?.GetType()} Payload:{Secrets.Mask(httpRequestModel.PayloadAsObject)}");

    public static void LogHttpError(IRequest httpRequestModel) => LogHttp(httpRequestModel);

    public static void LogDictionary(IDictionary dictionary, int depth = 0)
    {
        foreach (DictionaryEntry entry in dictionary)
            Output.WriteLine($"{new string('\t', depth)}{entry.Key}: {(Secrets.IsSecret($"{entry.Key}") ? Secrets.Masked : entry.Value)}");
    }

    private static void Write(object line)
    {
        if (IsEnabled)
            Output.WriteLine(line);
    }
}
