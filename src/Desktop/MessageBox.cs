using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Tells the player what the game itself can't show. Few start it from a console, so a box says it too.</summary>
public static partial class MessageBox
{
    private const uint Error = 0x10;

    public static void Show(string title, string words)
    {
        Console.Error.WriteLine(words);
        try
        {
            WindowLibrary.ShowMessage(title, words);
        }
        catch (TypeInitializationException) when (OperatingSystem.IsWindows())
        {
            _ = ShowSystemBox(0, words, title, Error); // the window library itself is missing
        }
        catch (TypeInitializationException)
        {
            // other systems have no box of their own
        }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowSystemBox(nint window, string words, string title, uint kind);
}
