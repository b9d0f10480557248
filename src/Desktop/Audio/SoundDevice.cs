using System.Runtime.InteropServices;

namespace Desktop.Audio;

/// <summary>Goes on with the sound on what is there when the device has been pulled out.</summary>
internal static unsafe class SoundDevice
{
    private const int Connected = 0x313;
    private static readonly nint Library = Find();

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
