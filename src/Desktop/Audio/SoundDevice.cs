using System.Runtime.InteropServices;

namespace Desktop.Audio;

/// <summary>What the window library doesn't ask: whether there is a device, and whether it still is.</summary>
public static unsafe class SoundDevice
{
    private const int Connected = 0x313;
    private static readonly nint Library = Find();

    /// <summary>Asks without the window library: where that found none, it never looks again.</summary>
    public static bool IsThere()
    {
        if (Library == 0)
            return true; // it may know better
        nint device = ((delegate* unmanaged[Cdecl]<byte*, nint>)NativeLibrary.GetExport(Library, "alcOpenDevice"))(null);
        if (device != 0)
            _ = ((delegate* unmanaged[Cdecl]<nint, byte>)NativeLibrary.GetExport(Library, "alcCloseDevice"))(device);
        return device != 0;
    }

    /// <summary>Goes on with the sound on what is there when the device has been pulled out.</summary>
    public static void Recover()
    {
        if (Library == 0)
            return;
        nint context = ((delegate* unmanaged[Cdecl]<nint>)NativeLibrary.GetExport(Library, "alcGetCurrentContext"))();
        if (context == 0)
            return;
        nint device = ((delegate* unmanaged[Cdecl]<nint, nint>)NativeLibrary.GetExport(Library, "alcGetContextsDevice"))(context);
        int isConnected = 1;
        ((delegate* unmanaged[Cdecl]<nint, int, int, int*, void>)NativeLibrary.GetExport(Library, "alcGetIntegerv"))(device, Connected, 1, &isConnected);
        if (isConnected != 0)
            return;
        fixed (byte* name = "alcReopenDeviceSOFT\0"u8)
        {
            nint reopen = ((delegate* unmanaged[Cdecl]<nint, byte*, nint>)NativeLibrary.GetExport(Library, "alcGetProcAddress"))(device, name);
            if (reopen != 0)
                _ = ((delegate* unmanaged[Cdecl]<nint, nint, nint, byte>)reopen)(device, 0, 0);
        }
    }

    private static nint Find()
    {
        foreach (string name in (ReadOnlySpan<string>)["openal.dll", "libopenal.so", "libopenal.dylib"])
            if (NativeLibrary.TryLoad(name, typeof(SoundDevice).Assembly, null, out nint library))
                return library;
        return 0;
    }
}
