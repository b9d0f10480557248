using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Linux's C library keeps what was given back, for the next one who asks: a hundred megabytes of pictures in a large window.</summary>
internal static unsafe class SystemMemory
{
    private const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>From this size on a thing has memory of its own, which goes back at once.</summary>
    private const int Large = 1 << 20;

    /// <summary>What drawing a picture takes and gives back. Without a graphics card, fetching it anew each time costs as much as the drawing.</summary>
    private const int ForNextPicture = 16 * Large;

    /// <summary>To be called before there are pictures.</summary>
    public static void KeepLargeApart()
    {
        if (Find("mallopt") is not 0 and var function)
        {
            var set = (delegate* unmanaged[Cdecl]<int, int, int>)function;
            _ = set(MapThreshold, Large);
            _ = set(TrimThreshold, ForNextPicture);
        }
    }

    /// <summary>Gives the system all that nobody uses, also between small things, on another core. The next picture fetches its part anew.</summary>
    public static void Trim()
    {
        if (Find("malloc_trim") is not 0 and var function)
            _ = Task.Run(() => ((delegate* unmanaged[Cdecl]<nuint, int>)function)(0));
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, function, out nint found)
            ? found : 0;
}
