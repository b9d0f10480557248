namespace Engine.Hosting;

public sealed partial class World
{
    /// <summary>Everything that nobody caught ends here; the game writes it to its log.</summary>
    public event Action<Exception>? ErrorReported;

    /// <summary>Trouble that the game survives and a player can understand, such as a folder that can't be written.</summary>
    public event Action<string>? WarningReported;

    public void Report(Exception error)
    {
        if (ErrorReported is null)
            Console.Error.WriteLine(error);
        else
            ErrorReported(error);
    }

    public void Warn(string message)
    {
        if (WarningReported is null)
            Console.Error.WriteLine(message);
        else
            WarningReported(message);
    }
}
