using Engine.Audio;
using Engine.Content;
using Engine.Hosting;
using Engine.Storage;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop;

/// <summary>Opens the window, and says in plain words why if that can't be done.</summary>
public static class Launcher
{
    private const string NoDisplay = "The game needs a display and OpenGL 2.1 or later, and found none.";

    /// <param name="arguments">"--size 540x960" sets the window's size; "--debug", which a release doesn't know, lets F1 open the panel for developers.</param>
    /// <param name="icon">The sprite that stands for the game in title bar and task bar.</param>
    /// <param name="begin">Loads the first scene.</param>
    /// <param name="beginEditor">The same for "--editor", which a release doesn't know either.</param>
    /// <param name="warmUp">Happens on another core before there is a game.</param>
    public static int Run(string[] arguments, string title, string icon, Action<World> begin, Action<World>? beginEditor = null, Action? warmUp = null)
    {
        if (LaunchOptions.Read(arguments) is not { } options)
        {
            MessageBox.Show(title, $"Usage: {title} {LaunchOptions.Usage}");
            return 2;
        }

        try
        {
            if (options.IsForEditing)
                (title, begin) = ($"{title} editor", beginEditor ?? begin); // with data of its own: tests cost the player nothing
            string data = FolderOf(title);
            var entered = GameFolder.TryEnter(data);
            if (entered is null && GameFolder.Call(data))
                return 0;
            using var folder = entered ?? GameFolder.TryEnter(data); // one that doesn't hear may be about to end
            if (folder is null)
            {
                MessageBox.Show(title, $"{title} is open already.");
                return 0;
            }

            _ = Task.Run(static () => (Art.Index, Fonts.Default)); // by the time the first scene asks, they are there
            _ = Task.Run(static () => SoundLibrary.Shipped);
            if (warmUp is not null)
                _ = Task.Run(warmUp);
            var world = new WorldOptions { DataFolder = data, IsForDebugging = options.IsForDebugging };
            using var host = new GameHost(options.Size is var (width, height) ? world with { Width = width, Height = height } : world);
            host.World.WarningReported += Warn;
            _ = host.World.Settings; // a saved game that can't be read is said before a new one begins
            using var window = new DesktopWindow(host, title) { Icon = Art.Get(icon), IsCalled = folder.IsCalled };
            if (!WindowLibrary.HasDisplay)
                throw new NoSuitableGraphicsDeviceException(); // else it would play to an empty room
            TaskScheduler.UnobservedTaskException += (_, lost) => host.World.Main.Run(() => host.World.Report(lost.Exception));
            if (options.Size is null)
                window.FitDisplay(options.IsForEditing);
            host.World.WarningReported -= Warn; // a box would stop the game; it has notices of its own
            window.Run(begin);
            return 0;
        }
        catch (Exception error)
        {
            if (Explain(error) is { } reason)
            {
                MessageBox.Show(title, reason);
                return 1;
            }

            Console.Error.WriteLine(error);
            MessageBox.Show(title, $"Something in the game broke, and it had to end. ({error.Message})");
            return 1;
        }

        void Warn(string words) => MessageBox.Show(title, words);
    }

    /// <summary>What a player can do about it, or null for an error of the program itself.</summary>
    private static string? Explain(Exception? error)
    {
        for (; error is not null; error = error.InnerException)
            switch (error)
            {
                case NoSuitableGraphicsDeviceException:
                    return NoDisplay;
                case LockedFileException:
                    return $"The saved game can't be read. Close what else uses it, and start again. ({error.Message})";
                case DllNotFoundException or DirectoryNotFoundException or FileNotFoundException or InvalidDataException or EndOfStreamException:
                case { Message: var words } when words.StartsWith("Failed to load library", StringComparison.Ordinal): // MonoGame's own
                    return $"A part of the game is missing or damaged. Unpack its whole folder, and start it there. ({error.Message})";
            }

        return null;
    }

    /// <summary>On a new machine the player's folder for such things may not be there yet.</summary>
    private static string FolderOf(string title) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), title);
}
