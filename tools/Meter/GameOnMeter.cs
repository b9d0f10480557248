using System.Diagnostics;
using System.Globalization;
using Desktop;
using Engine.Audio;
using Engine.Content;
using Engine.Hosting;
using Engine.Staging;
using Engine.Time;
using Modules;
using Modules.Staging;

namespace Meter;

/// <summary>
/// Plays a script in the game as a player has it, and prints what was measured. It knows the words of the stage, and also
/// "started NAME" (the time since the program began), "idle NAME" (what it costs when nothing happens), "watch" and "seen NAME" (the
/// longest frame in between) and "memory NAME".
/// </summary>
internal static class GameOnMeter
{
    private const double SecondsToSettle = 4, SecondsOfRest = 10, LongestScript = 24 * 3600;
    private static readonly string[] OwnWords = ["started", "idle", "watch", "seen", "memory"];

    private const string Again = "\nagain\n";

    /// <summary>Plays all games of the script but the last, without a window.</summary>
    public static void Prepare(string script, string data)
    {
        foreach (string game in script.Split(Again)[..^1])
        {
            using var host = Open(data);
            GameStart.Begin(host.World);
            host.Await(new StagePlayer(host.World, new GameStage(host.World)).Play(game), LongestScript);
            host.Quit();
            File.WriteAllText(ClockIn(data), $"{host.World.Clock.UtcNow.Ticks}");
        }
    }

    public static void Measure(string script, string data, int width, int height)
    {
        _ = Task.Run(static () => (Art.Index, Fonts.Default)); // as the launcher does
        _ = Task.Run(static () => SoundLibrary.Shipped);
        using var host = Open(data, width, height);
        if (typeof(GameStart).GetMethod("WarmUp") is { } warmUp) // older commits lack it
            _ = Task.Run(warmUp.CreateDelegate<Action>());
        _ = host.World.Settings;
        var meter = new FrameMeter();
        using var window = new DesktopWindow(host, "Meter", meter);
        meter.Window = window;
        host.World.Backstage.HasHelpers = true;
        host.World.ErrorReported += Console.Error.WriteLine;
        var run = Task.CompletedTask;
        meter.IsOver = () => run.IsCompleted;
        Run(window, host.World, world =>
        {
            GameStart.Begin(world);
            run = Play(world, meter, script.Split(Again)[^1]);
        });
        run.GetAwaiter().GetResult();
    }

    /// <summary>Asked by name, since older commits begin the game before they open the window.</summary>
    private static void Run(DesktopWindow window, World world, Action<World> begin)
    {
        if (typeof(DesktopWindow).GetMethod(nameof(window.Run), [typeof(Action<World>)]) is { } run)
        {
            run.CreateDelegate<Action<Action<World>>>(window)(begin);
            return;
        }

        begin(world);
        window.Run();
    }

    /// <summary>Plays the last game without a window, and tells what moves wherever it is to be idle.</summary>
    public static void FindRestless(string script, string data)
    {
        using var host = Open(data);
        GameStart.Begin(host.World);
        host.Await(Find(), LongestScript);

        async Task Find()
        {
            var player = new StagePlayer(host.World, new GameStage(host.World), output: TextWriter.Null);
            foreach (string line in script.Split(Again)[^1].Split('\n'))
            {
                if (!line.StartsWith("idle "))
                {
                    await player.Do(OwnWords.Contains(line.Split(' ')[0]) ? "" : line);
                    continue;
                }

                await host.World.Time.Delay(SecondsToSettle);
                Console.WriteLine(string.Join("\n    ", (await new Restless(host.World).Watch(SecondsOfRest)).Prepend(line[5..])));
            }
        }
    }

    private static async Task Play(World world, FrameMeter meter, string script)
    {
        var player = new StagePlayer(world, new GameStage(world), output: TextWriter.Null);
        foreach (string line in script.Split('\n'))
        {
            string[] words = line.Split(' ', 2);
            string name = words[^1];
            switch (words[0])
            {
                case "started":
                    await world.Time.NextFrame();
                    await world.Time.Until(() => meter.LastPicture != default); // what is there but not seen doesn't count
                    Tell(name, "s", (meter.LastPicture - Process.GetCurrentProcess().StartTime).TotalSeconds);
                    break;
                case "idle":
                    await world.Time.Delay(SecondsToSettle);
                    meter.Begin(isHurrying: true);
                    await world.Time.Delay(SecondsOfRest);
                    Tell(name, "% of a core", meter.Processor.TotalSeconds / SecondsOfRest * 100);
                    Tell(name, "pictures a second", meter.Pictures / SecondsOfRest);
                    Tell(name, "draw calls", meter.Calls);
                    meter.Begin();
                    break;
                case "watch":
                    meter.Begin();
                    break;
                case "seen":
                    Tell(name, "ms of work", meter.LongestWork);
                    Tell(name, "ms on the clock", meter.LongestFrame);
                    Tell(name, "draw calls", meter.Calls);
                    break;
                case "memory":
                    using (var process = Process.GetCurrentProcess())
                    {
                        Tell(name, "MB", process.WorkingSet64 >> 20);
                        Tell(name, "MB at most", process.PeakWorkingSet64 >> 20);
                    }

                    break;
                default:
                    await player.Do(line);
                    break;
            }
        }
    }

    private static void Tell(string name, string unit, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}\t{unit}\t{value}"));

    private static HeadlessHost Open(string data, int width = 540, int height = 960) => new(new WorldOptions
    {
        Width = width,
        Height = height,
        DataFolder = data,
        Clock = File.Exists(ClockIn(data)) ? new ManualClock(new DateTime(long.Parse(File.ReadAllText(ClockIn(data))), DateTimeKind.Utc)) : null,
        IsForDebugging = true,
    })
    {
        ToleratesErrors = true,
    };

    /// <summary>Each game goes on where the last one ended.</summary>
    private static string ClockIn(string data) => Path.Combine(data, "clock");
}
