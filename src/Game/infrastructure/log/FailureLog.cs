using Engine.Hosting;

namespace Modules.Infrastructure;

/// <summary>One caught failure; the same one again and again is counted, not repeated.</summary>
public sealed class Failure(string message, string origin)
{
    public string Message { get; } = message;

    public string Origin { get; } = origin;

    public int Count { get; internal set; } = 1;

    public override string ToString() => $"{Message}\n  {Origin.Trim()}" + (Count > 1 ? $"\n  {Count} times" : "");
}

/// <summary>
/// The failures of this run that the game or the engine caught, the latest last. They are also written to a file in the game's
/// temporary folder, for a player to send, and to the error output.
/// </summary>
public sealed class FailureLog
{
    private const int Capacity = 200;

    private static readonly PerGame<FailureLog> PerGame = new(() =>
    {
        var log = new FailureLog();
        World.Current.ErrorReported += log.Add;
        return log;
    });

    private readonly List<Failure> _failures = [];

    public static FailureLog Current => PerGame.Value;

    public IReadOnlyList<Failure> Failures => _failures;

    public TextWriter Output { get; set; } = Console.Error;

    /// <summary>Raised for each new failure, not for its repetitions.</summary>
    public event Action<Failure>? Added;

    public void Add(Exception exception)
    {
        string origin = exception.StackTrace ?? "";
        // A broken subscriber fails sixty times a second.
        if (_failures.Find(known => known.Message == exception.Message && known.Origin == origin) is { } known)
        {
            known.Count++;
            return;
        }

        if (_failures.Count == Capacity)
            _failures.RemoveAt(0);
        var failure = new Failure(exception.Message, origin);
        _failures.Add(failure);
        Write(failure);
        Added?.Invoke(failure);
    }

    private void Write(Failure failure)
    {
        Output.WriteLine(failure);
        LogFile.Append(World.Current.Files.Temporary, "failures.log", $"{World.Current.Clock.UtcNow:u} {failure}");
    }
}
