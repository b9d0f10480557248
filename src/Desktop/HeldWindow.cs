using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// While somebody holds the window's title or border, Windows keeps the thread to itself: the window library returns only afterwards, and
/// nothing but a timer is still heard.
/// </summary>
internal static unsafe partial class HeldWindow
{
    private const uint Milliseconds = 15;

    private static Action? _goOn;

    /// <param name="goOn">Called all the time, also when nobody holds the window. It must not throw.</param>
    public static void Listen(Action goOn)
    {
        _goOn = goOn;
        if (OperatingSystem.IsWindows())
            _ = SetTimer(0, 0, Milliseconds, &Hear); // without one, the game stands still as long as it is held
    }

    /// <summary>Boxes that come after the window would be heard, too.</summary>
    public static void End() => _goOn = null;

    [UnmanagedCallersOnly]
    private static void Hear(nint window, uint message, nuint timer, uint time) => _goOn?.Invoke();

    [LibraryImport("user32")]
    private static partial nuint SetTimer(nint window, nuint timer, uint milliseconds, delegate* unmanaged<nint, uint, nuint, uint, void> hear);
}
