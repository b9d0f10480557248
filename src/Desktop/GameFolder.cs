using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// One game at a time in a folder: two would write over each other's progress. A second one calls the first, which comes to the front.
/// </summary>
public sealed partial class GameFolder : IDisposable
{
    private const int Anyone = -1;
    private const int Patience = 30;
    private const int PauseMilliseconds = 100;

    private readonly FileStream? _lock;
    private readonly string _call;

    private GameFolder(string folder, FileStream? held) => (_lock, _call) = (held, CallIn(folder));

    /// <summary>None while another game plays there. A folder that can't be written has nothing to lose.</summary>
    public static GameFolder? TryEnter(string folder)
    {
        string path = Path.Combine(folder, "running");
        try
        {
            Directory.CreateDirectory(folder);
            var held = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            _ = TryDelete(CallIn(folder));
            return new GameFolder(folder, held);
        }
        catch (IOException) when (IsHeld(path))
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new GameFolder(folder, null);
        }
    }

    /// <summary>Asks the game that plays there to come to the front; false when it doesn't hear.</summary>
    public static bool Call(string folder)
    {
        if (OperatingSystem.IsWindows())
            _ = AllowSetForegroundWindow(Anyone); // only whom the player has just started may come to the front there, and pass that on
        string call = CallIn(folder);
        File.WriteAllBytes(call, []);
        for (int left = Patience; left > 0 && File.Exists(call); left--)
            Thread.Sleep(PauseMilliseconds);
        bool isHeard = !File.Exists(call);
        _ = TryDelete(call);
        return isHeard;
    }

    /// <summary>True once for each call.</summary>
    public bool IsCalled() => _lock is not null && File.Exists(_call) && TryDelete(_call);

    /// <summary>The system does the same for a game that is killed.</summary>
    public void Dispose() => _lock?.Dispose();

    /// <summary>On a disk that can only be read the file can't be opened for writing either, but nobody holds it.</summary>
    private static bool IsHeld(string path)
    {
        try
        {
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return File.Exists(path);
        }
    }

    /// <summary>On Windows a file stays while somebody holds it: the game that is just writing it, or a virus scanner.</summary>
    private static bool TryDelete(string call)
    {
        try
        {
            File.Delete(call);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static string CallIn(string folder) => Path.Combine(folder, "called");

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(int process);
}
