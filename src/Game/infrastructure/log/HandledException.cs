namespace Modules.Infrastructure;

/// <summary>A failure that the game caught and went on from. Where a stack would stand, it says which class reports it.</summary>
public sealed class HandledException(string message, string origin) : Exception(message)
{
    private readonly string _customStackTrace = origin;

    public override string StackTrace => _customStackTrace;
}
