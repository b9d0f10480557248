using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Linux's C library keeps what was given back, for the next one who asks: a hundred megabytes of pictures in a large window.</summary>
internal static unsafe class SystemMemory
{
    /// <summary>Gives the system what nobody uses, on another core.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint library)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out nint function))
            _ = Task.Run(() => ((delegate* unmanaged[Cdecl]<nuint, int>)function)(0));
    }
}
