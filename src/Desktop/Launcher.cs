using System.Globalization;
using Engine.Content;
using Engine.Hosting;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop;

/// <summary>Opens the window, and says in plain words why if that can't be done.</summary>
public static class Launcher
{
    private const string NoDisplay = "The game needs a display and OpenGL 2.1 or later, and found none.";

    /// <param name="arguments">"--size 540x960" sets the window's size.</param>
    /// <param name="begin">Loads the first scene.</param>
    public static int Run(string[] arguments, string title, Action<World> begin)
    {
        if (!TryReadSize(arguments, out int width, out int height))
        {
            Console.Error.WriteLine("Usage: Desktop [--size 540x960]");
            return 2;
        }

        if (OperatingSystem.IsLinux() && !HasDisplay())
        {
            Console.Error.WriteLine(NoDisplay); // else it would play to an empty room
            return 1;
        }

        try
        {
            _ = Task.Run(static () => (Art.Index, Fonts.Default)); // by the time the first scene asks, they are there
            using var host = new GameHost(new WorldOptions { Width = width, Height = height });
            using var window = new DesktopWindow(host, title);
            begin(host.World);
            window.Run();
            return 0;
        }
        catch (Exception error) when (Explain(error) is { } reason)
        {
            Console.Error.WriteLine(reason);
            return 1;
        }
    }

    /// <summary>What a player can do about it, or null for an error of the program itself.</summary>
    private static string? Explain(Exception? error)
    {
        for (; error is not null; error = error.InnerException)
            switch (error)
            {
                case NoSuitableGraphicsDeviceException:
                    return NoDisplay;
                case DllNotFoundException or DirectoryNotFoundException or FileNotFoundException:
                    return $"A part of the game is missing; install it again. ({error.Message})";
            }

        return null;
    }

    private static bool HasDisplay() =>
        !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")) || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"));

    private static bool TryReadSize(string[] arguments, out int width, out int height)
    {
        (width, height) = (540, 960);
        if (arguments.Length == 0)
            return true;
        string[] sides = arguments is ["--size", var size] ? size.Split('x') : [];
        return sides.Length == 2
            && int.TryParse(sides[0], CultureInfo.InvariantCulture, out width) && int.TryParse(sides[1], CultureInfo.InvariantCulture, out height)
            && width >= 90 && height >= 160;
    }
}
