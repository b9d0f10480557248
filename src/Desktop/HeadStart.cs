using System.Diagnostics;
using System.Runtime.ExceptionServices;
using Engine.Hosting;

namespace Desktop;

/// <summary>
/// The game's first steps, on a core of their own while the window is being opened. The game belongs to that core until it has been taken
/// over: nobody else may touch it.
/// </summary>
public sealed class HeadStart
{
    /// <summary>So far game time may run ahead. Whoever waits for a network still waits long enough.</summary>
    public const int MostSteps = 60;

    /// <summary>A step that takes less only waits for what is being read on another core.</summary>
    private static readonly TimeSpan ShortestWork = TimeSpan.FromMilliseconds(0.3);

    /// <summary>Bytes, as the main thread has them: much of the start is one long chain of calls.</summary>
    private const int StackSize = 8 << 20;

    private readonly Thread _thread;
    private ExceptionDispatchInfo? _error;
    private volatile bool _isCalled;

    /// <param name="begin">Loads the first scene.</param>
    /// <param name="end">Gets ready what the window needs to take over.</param>
    public HeadStart(GameHost host, Action<World> begin, Action end)
    {
        _thread = new Thread(Run, StackSize) { Name = "Head start" };
        _thread.Start();

        void Run()
        {
            try
            {
                host.Begin(begin);
                for (int step = 0, idle = 0; step < MostSteps && host.World.Backstage.IsHurrying && !_isCalled; step++)
                {
                    long begun = Stopwatch.GetTimestamp();
                    host.Step();
                    idle = Stopwatch.GetElapsedTime(begun) < ShortestWork ? idle + 1 : 0;
                    Thread.Sleep(idle); // longer and longer, so that the steps last
                }

                end();
            }
            catch (Exception error)
            {
                _error = ExceptionDispatchInfo.Capture(error);
            }
        }
    }

    /// <summary>Waits until it is over, but not for long: then it ends with the step it is in.</summary>
    /// <param name="meanwhile">Called again and again.</param>
    public void TakeOver(TimeSpan patience, Action meanwhile)
    {
        for (long begun = Stopwatch.GetTimestamp(); !_thread.Join(1); meanwhile())
            _isCalled = Stopwatch.GetElapsedTime(begun) > patience;
        _error?.Throw();
    }

    /// <summary>Whatever has become of it: afterwards the game can be closed.</summary>
    public void End()
    {
        _isCalled = true;
        _thread.Join();
    }
}
