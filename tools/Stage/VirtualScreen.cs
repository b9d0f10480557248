using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine.Staging;

namespace Stage;

/// <summary>A display in memory for machines without one.</summary>
internal sealed partial class VirtualScreen : IDisposable
{
    private readonly Process _server;

    private VirtualScreen(Process server) => _server = server;

    public static VirtualScreen? OpenWhereNoneIs()
    {
        if (!OperatingSystem.IsLinux() || Has("DISPLAY") || Has("WAYLAND_DISPLAY"))
            return null;
        Process server;
        try
        {
            server = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1280x2000x24 -nolisten tcp -noreset")
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new StageException("There is no display. Install a virtual one (apt-get install xvfb) or add --headless.");
        }

        server.ErrorDataReceived += (_, _) => { };
        server.BeginErrorReadLine(); // a full pipe would stop it
        string display = $":{server.StandardOutput.ReadLine()}";

        // The window library reads the environment of the process itself, which .NET doesn't change.
        _ = SetVariable("DISPLAY", display, 1);
        _ = SetVariable("SDL_VIDEODRIVER", "x11", 1);

        // Programs that are started from here get .NET's: without a display they would draw into a window that nobody could see.
        Environment.SetEnvironmentVariable("DISPLAY", display);
        Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "x11");
        return new VirtualScreen(server);

        static bool Has(string name) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name));
    }

    public void Dispose()
    {
        _server.Kill();
        _server.Dispose();
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
