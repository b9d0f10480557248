using System.Diagnostics;
using System.Runtime.InteropServices;
using Desktop;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Time;

namespace Meter;

/// <summary>
/// Runs the window as a player's runs, with one step a picture, and leaves out what that one would leave out. It counts processor time:
/// on a busy machine the clock only tells how busy it is.
/// </summary>
internal sealed partial class FrameMeter : IFrameDriver
{
    private const int ThreadTime = 3;

    private readonly ShownPicture _shown = new();
    private readonly Stopwatch _clock = new();
    private readonly List<int> _calls = [];
    private bool _isHurrying;
    private double _work;
    private TimeSpan _processor;

    public DesktopWindow Window { get; set; } = null!;

    public Func<bool> IsOver { get; set; } = () => false;

    /// <summary>When it was drawn.</summary>
    public DateTime LastPicture { get; private set; }

    /// <summary>Milliseconds of the game's own thread, with all that it asks of the graphics library.</summary>
    public double LongestWork { get; private set; }

    /// <summary>Milliseconds; only a quiet machine tells the truth.</summary>
    public double LongestFrame { get; private set; }

    /// <summary>Of all cores, since it began.</summary>
    public TimeSpan Processor => Environment.CpuUsage.TotalTime - _processor;

    /// <summary>Of the usual picture; 0 if there was nothing new to draw.</summary>
    public int Calls => _calls.Count == 0 ? 0 : _calls.Order().ElementAt(_calls.Count / 2);

    public int Pictures => _calls.Count;

    /// <param name="isHurrying">Doesn't wait for the clock: there is nothing that other cores could get ready meanwhile.</param>
    public void Begin(bool isHurrying = false)
    {
        (_isHurrying, _processor, LongestWork, LongestFrame) = (isHurrying, Environment.CpuUsage.TotalTime, 0, 0);
        _calls.Clear();
    }

    public bool Advance(GameHost host)
    {
        if (LastPicture == default)
        {
            host.Draw();
            _clock.Restart();
            _work = Work();
            return true;
        }

        LongestWork = Math.Max(LongestWork, Work() - _work);
        LongestFrame = Math.Max(LongestFrame, _clock.Elapsed.TotalMilliseconds);
        if (!_isHurrying && !IsStartHurried(host))
            Thread.Sleep((int)Math.Max(0, FrameTime.Step * 1000 - _clock.Elapsed.TotalMilliseconds));
        _clock.Restart();
        _work = Work();
        host.Frame();
        if (_shown.WillDoFor(host.World.Picture))
            Window.SuppressDraw();
        else
            _shown.GiveWayTo(host.World.Picture);
        return !IsOver() && !host.HasQuit;
    }

    public void Drawn(IScreenReader screen)
    {
        LastPicture = DateTime.Now;
        _calls.Add(Window.DrawCalls);
    }

    /// <summary>Asked by name, since older commits start at the clock's pace and don't know it.</summary>
    private static bool IsStartHurried(GameHost host) =>
        typeof(Backstage).GetProperty("IsHurrying")?.GetValue(host.World.Backstage) is true;

    private static double Work() => GetTime(ThreadTime, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : 0;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Span time);

    private readonly record struct Span(long Seconds, long Nanoseconds);
}
