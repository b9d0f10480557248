using System.Globalization;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>What goes wrong with calls to the built-in backend.</summary>
public sealed record BackendTrouble
{
    private const double LongerThanAnyLimit = 20;

    /// <summary>No call arrives, and the machine has no network.</summary>
    public static BackendTrouble Offline { get; } = new() { IsOffline = true };

    /// <summary>Calls are done, but their answers have no content.</summary>
    public static BackendTrouble Empty { get; } = Says("");

    /// <summary>Calls are done, but their answers can't be read.</summary>
    public static BackendTrouble Garbage { get; } = Says("<html>It works");

    public static BackendTrouble NotAvailable { get; } = Answers(BackendAnswer.NotAvailable.Status);

    public bool IsOffline { get; private init; }

    /// <summary>Seconds of game time until the answer comes.</summary>
    public double Delay { get; private init; }

    /// <summary>Instead of doing what was asked.</summary>
    public int? Status { get; private init; }

    /// <summary>Instead of the true answer.</summary>
    public string? Body { get; private init; }

    /// <summary>Calls are done, but nobody waits long enough for the answer.</summary>
    public static BackendTrouble Late(double seconds = LongerThanAnyLimit) => new() { Delay = seconds };

    /// <summary>Calls are done, but their answers say this.</summary>
    public static BackendTrouble Says(string body) => new() { Body = body };

    public static BackendTrouble Answers(int status) => new() { Status = status };

    /// <summary>The words of scripts: off, late, empty, garbage or a status; none for any other word, such as "on".</summary>
    public static BackendTrouble? Parse(string word) => word switch
    {
        "off" => Offline,
        "late" => Late(),
        "empty" => Empty,
        "garbage" => Garbage,
        _ => int.TryParse(word, CultureInfo.InvariantCulture, out int status) ? Answers(status) : null,
    };
}
