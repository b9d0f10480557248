using System.Diagnostics;
using Desktop;
using Engine.Hosting;

namespace Stage;

/// <summary>Runs frames as fast as they come and tells what one of them costs.</summary>
internal sealed class StageMeter(int frames) : IFrameDriver
{
    private const int WarmUp = 60;

    private readonly List<double> _pictures = new(frames);
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly Process _process = Process.GetCurrentProcess();
    private TimeSpan _busy;
    private TimeSpan _engine;
    private long _bytes;
    private int _frame;
    private double _first;
    private TimeSpan _busyFirst;

    public DesktopWindow? Window { get; set; }

    public bool Advance(GameHost host)
    {
        if (_frame == WarmUp)
            (_busy, _engine, _bytes) = (Busy(), TimeSpan.Zero, GC.GetAllocatedBytesForCurrentThread());
        if (_frame > WarmUp)
            _pictures.Add(_clock.Elapsed.TotalMilliseconds);
        if (_frame == WarmUp + frames)
        {
            Report();
            return false;
        }

        _clock.Restart();
        host.Frame();
        _ = host.World.Picture;
        _engine += _clock.Elapsed;
        return true;
    }

    public void Drawn(IScreenReader screen)
    {
        if (_frame++ == 0)
            (_first, _busyFirst) = ((DateTime.Now - _process.StartTime).TotalMilliseconds, Busy());
    }

    private void Report()
    {
        long bytes = GC.GetAllocatedBytesForCurrentThread() - _bytes;
        var busy = Busy() - _busy;
        _pictures.Sort();
        Console.WriteLine($"""
            first picture     {_first:0} ms after the start, {_busyFirst.TotalMilliseconds:0} ms of processor time
            a frame           {_pictures[frames / 2]:0.0} ms, one in twenty more than {_pictures[frames * 19 / 20]:0.0} ms
            of it the engine  {_engine.TotalMilliseconds / frames:0.00} ms
            processor time    {busy.TotalMilliseconds / frames:0.0} ms a frame on all cores
            draw calls        {Window?.DrawCalls}
            allocated         {bytes / frames} bytes a frame
            memory            {_process.WorkingSet64 >> 20} MB, at most {_process.PeakWorkingSet64 >> 20}
            """);
    }

    private TimeSpan Busy()
    {
        _process.Refresh();
        return _process.TotalProcessorTime;
    }
}
