using System.Globalization;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// How much larger than usual a Linux desktop draws everything. SDL doesn't ask it, and takes what the display says of its own size.
/// </summary>
public static unsafe class DesktopScale
{
    private const float PlainDensity = 96;
    private const float Most = 8; // beyond it, somebody mistyped

    /// <summary>None when the desktop doesn't say.</summary>
    internal static float? Current => Of(DensityOfText(), Environment.GetEnvironmentVariable("GDK_SCALE"));

    /// <param name="density">The setting "Xft.dpi", which desktops keep for all programs.</param>
    /// <param name="factor">What those get who draw in whole steps. Either may be set alone.</param>
    public static float? Of(string? density, string? factor)
    {
        float scale = MathF.Max(Read(density) / PlainDensity, Read(factor));
        return scale > 0 ? MathF.Min(scale, Most) : null;
    }

    private static float Read(string? number) =>
        float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value) ? value : 0;

    private static string? DensityOfText()
    {
        if (!NativeLibrary.TryLoad("libX11.so.6", out nint library))
            return null;
        var open = (delegate* unmanaged[Cdecl]<byte*, nint>)NativeLibrary.GetExport(library, "XOpenDisplay");
        var read = (delegate* unmanaged[Cdecl]<nint, byte*, byte*, byte*>)NativeLibrary.GetExport(library, "XGetDefault");
        var close = (delegate* unmanaged[Cdecl]<nint, int>)NativeLibrary.GetExport(library, "XCloseDisplay");
        nint display = open(null);
        if (display == 0)
            return null;
        fixed (byte* program = "Xft\0"u8, option = "dpi\0"u8)
        {
            string? density = Marshal.PtrToStringUTF8((nint)read(display, program, option)); // it belongs to the display
            _ = close(display);
            return density;
        }
    }
}
