using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Asks the window library what MonoGame doesn't tell.</summary>
internal static unsafe class WindowState
{
    private const uint Minimized = 0x40;

    private static readonly delegate* unmanaged<nint, uint> ReadFlags = Find();

    public static bool IsMinimized(nint window) => ReadFlags is not null && (ReadFlags(window) & Minimized) != 0;

    /// <summary>The very library that MonoGame has loaded, under the name that it has on this system.</summary>
    private static delegate* unmanaged<nint, uint> Find()
    {
        foreach (string name in (ReadOnlySpan<string>)["SDL2.dll", "libSDL2-2.0.so.0", "libSDL2-2.0.0.dylib"])
            if (NativeLibrary.TryLoad(name, typeof(WindowState).Assembly, null, out nint library)
                && NativeLibrary.TryGetExport(library, "SDL_GetWindowFlags", out nint function))
                return (delegate* unmanaged<nint, uint>)function;
        return null;
    }
}
