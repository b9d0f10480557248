using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Desktop;

internal enum MouseEvent : uint
{
    Moved = 0x400,
    Pressed = 0x401,
    Released = 0x402,

    /// <summary>Tells the notches in place of the pixels.</summary>
    Scrolled = 0x403,
}

/// <summary>Asks the window library, SDL, what MonoGame doesn't tell.</summary>
internal static unsafe class WindowLibrary
{
    private const uint Minimized = 0x40;
    private const uint Video = 0x20;
    private const uint Error = 0x10;
    private const float PlainDensity = 96;
    private const byte LeftButton = 1;
    private const uint AfterMouse = 0x500;
    private const uint Renderer = 0x1F01, Version = 0x1F02;

    private static readonly nint Library = Find();
    private static readonly delegate* unmanaged[Cdecl]<nint, uint> ReadFlags = (delegate* unmanaged[Cdecl]<nint, uint>)Function("SDL_GetWindowFlags");

    private static Action<MouseEvent, int, int>? _listener;
    private static bool _hasNews;

    /// <summary>Without one, windows are opened in memory, where nobody sees them.</summary>
    public static bool HasDisplay => Driver is not (null or "offscreen" or "dummy" or "evdev");

    /// <summary>The room for windows on the first display, and how many of its pixels do for one of a plain one.</summary>
    public static (int Width, int Height, float Scale) Display
    {
        get
        {
            var readRoom = (delegate* unmanaged[Cdecl]<int, int*, int>)Function("SDL_GetDisplayUsableBounds");
            var readDensity = (delegate* unmanaged[Cdecl]<int, float*, float*, float*, int>)Function("SDL_GetDisplayDPI");
            int* room = stackalloc int[4]; // left, top, width, height
            float density = PlainDensity;
            _ = readRoom(0, room);
            bool isScaledAnyway = OperatingSystem.IsMacOS() || Driver == "wayland";
            bool isKnown = !isScaledAnyway && readDensity(0, null, null, &density) == 0;
            float? chosen = Driver == "x11" ? DesktopScale.Current : null;
            return (room[2], room[3], chosen ?? (isKnown ? density / PlainDensity : 1));
        }
    }

    /// <summary>What it opens windows with.</summary>
    private static string? Driver => Marshal.PtrToStringUTF8(((delegate* unmanaged[Cdecl]<nint>)Function("SDL_GetCurrentVideoDriver"))());

    /// <summary>Opens a box and waits until it is closed. Without a display nobody could do that, so nothing happens.</summary>
    public static void ShowMessage(string title, string words)
    {
        var begin = (delegate* unmanaged[Cdecl]<uint, int>)Function("SDL_InitSubSystem");
        var show = (delegate* unmanaged[Cdecl]<uint, byte*, byte*, nint, int>)Function("SDL_ShowSimpleMessageBox");
        if (begin(Video) != 0 || !HasDisplay)
            return;
        fixed (byte* heading = Encoding.UTF8.GetBytes(title + '\0'), text = Encoding.UTF8.GetBytes(words + '\0'))
            _ = show(Error, heading, text, 0);
    }

    /// <summary>To the front, also from the task bar.</summary>
    public static void Raise(nint window)
    {
        if (IsMinimized(window))
            ((delegate* unmanaged[Cdecl]<nint, void>)Function("SDL_RestoreWindow"))(window);
        ((delegate* unmanaged[Cdecl]<nint, void>)Function("SDL_RaiseWindow"))(window);
    }

    public static void Copy(string text) => Tell("SDL_SetClipboardText", text);

    public static string Paste()
    {
        byte* text = ((delegate* unmanaged[Cdecl]<byte*>)Function("SDL_GetClipboardText"))();
        string copy = Marshal.PtrToStringUTF8((nint)text) ?? "";
        ((delegate* unmanaged[Cdecl]<byte*, void>)Function("SDL_free"))(text);
        return copy;
    }

    public static void OpenPage(Uri page) => Tell("SDL_OpenURL", page.AbsoluteUri);

    public static bool IsMinimized(nint window) => (ReadFlags(window) & Minimized) != 0;

    public static (int Width, int Height) SizeOf(nint window)
    {
        int width, height;
        ((delegate* unmanaged[Cdecl]<nint, int*, int*, void>)Function("SDL_GetWindowSize"))(window, &width, &height);
        return (width, height);
    }

    /// <summary>No border can be pulled further in.</summary>
    public static void SetSmallest(nint window, int width, int height) =>
        ((delegate* unmanaged[Cdecl]<nint, int, int, void>)Function("SDL_SetWindowMinimumSize"))(window, width, height);

    public static void SetIcon(nint window, (int Side, byte[] Pixels) icon)
    {
        var (side, pixels) = icon;
        var create = (delegate* unmanaged[Cdecl]<byte*, int, int, int, int, uint, uint, uint, uint, nint>)Function("SDL_CreateRGBSurfaceFrom");
        var set = (delegate* unmanaged[Cdecl]<nint, nint, void>)Function("SDL_SetWindowIcon");
        var free = (delegate* unmanaged[Cdecl]<nint, void>)Function("SDL_FreeSurface");
        fixed (byte* first = pixels)
        {
            nint surface = create(first, side, side, 32, side * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
            set(window, surface);
            free(surface);
        }
    }

    /// <summary>
    /// Tells of the mouse and its left button as it happens, with pixels from the upper left. MonoGame only says how things stand now,
    /// and a quick tap between two frames would be lost.
    /// </summary>
    public static void ListenToMouse(Action<MouseEvent, int, int> listener)
    {
        _listener = listener;
        var add = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, nint, int>, nint, void>)Function("SDL_AddEventWatch");
        add(&Hear, 0);
    }

    /// <summary>Whether anything has happened to window, keys or mouse since it was last asked.</summary>
    public static bool TakeNews()
    {
        bool hadNews = _hasNews;
        _hasNews = false;
        return hadNews;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Hear(nint data, nint message)
    {
        var kind = (MouseEvent)(*(uint*)message);
        _hasNews |= (uint)kind < AfterMouse;
        bool isHeard = kind is MouseEvent.Moved or MouseEvent.Scrolled
            || kind is MouseEvent.Pressed or MouseEvent.Released && *(byte*)(message + 16) == LeftButton;
        int place = kind == MouseEvent.Scrolled ? 16 : 20;
        if (isHeard)
            _listener?.Invoke(kind, *(int*)(message + place), *(int*)(message + place + 4));
        return 0;
    }

    /// <summary>The graphics library's, in the window: "4.5" and words of its maker.</summary>
    public static string? GraphicsVersion => AskGraphics(Version);

    /// <summary>Mesa's software draws in the window, since there is no graphics card.</summary>
    public static bool IsDrawnWithoutCard => AskGraphics(Renderer)?.StartsWith("llvmpipe", StringComparison.Ordinal) == true;

    /// <summary>Without a card, what compiles shaders keeps 6 MB. It comes back with the next new one.</summary>
    public static void ReleaseCompiler()
    {
        if (IsDrawnWithoutCard)
            ((delegate* unmanaged<void>)GraphicsFunction("glReleaseShaderCompiler"))();
    }

    /// <summary>A function of the graphics library, in the window's own version of it.</summary>
    public static nint GraphicsFunction(string name)
    {
        fixed (byte* first = Encoding.UTF8.GetBytes(name + '\0'))
            return ((delegate* unmanaged[Cdecl]<byte*, nint>)Function("SDL_GL_GetProcAddress"))(first);
    }

    private static string? AskGraphics(uint what) => Marshal.PtrToStringUTF8(((delegate* unmanaged<uint, nint>)GraphicsFunction("glGetString"))(what));

    private static void Tell(string function, string text)
    {
        var tell = (delegate* unmanaged[Cdecl]<byte*, int>)Function(function);
        fixed (byte* first = Encoding.UTF8.GetBytes(text + '\0'))
            _ = tell(first);
    }

    private static nint Function(string name) => NativeLibrary.GetExport(Library, name);

    /// <summary>The very library that MonoGame has loaded, under the name that it has on this system.</summary>
    private static nint Find()
    {
        foreach (string name in (ReadOnlySpan<string>)["SDL2.dll", "libSDL2-2.0.so.0", "libSDL2-2.0.0.dylib"])
            if (NativeLibrary.TryLoad(name, typeof(WindowLibrary).Assembly, null, out nint library))
                return library;
        throw new DllNotFoundException("SDL2");
    }
}
