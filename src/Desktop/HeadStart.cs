using System.Runtime.ExceptionServices;
using Engine.Hosting;

namespace Desktop;

/// <summary>
/// The game's first steps, on a core of their own while the window is being opened. The game belongs to that core until it has been taken
/// over: nobody else may touch it.
/// </summary>
internal sealed class HeadStart
{
    /// <summary>So far game time may run ahead. Whoever waits for a network still waits long enough.</summary>
    public const int MostSteps = 60;

    private readonly Thread _thread;
    private ExceptionDispatchInfo? _error;
    private volatile bool _isCalled;

    /// <param name="begin">Loads the first scene.</param>
    /// <param name="end">Gets ready what the window needs to take over.</param>
    public HeadStart(GameHost host, Action<World> begin, Action end)
    {
        _thread = new Thread(Run) { Name = "Head start" };
        _thread.Start();

        void Run()
        {
            try
            {
                host.Begin(begin);
                for (int step = 0; step < MostSteps && host.World.Backstage.IsHurrying && !_isCalled; step++)
                {
                    host.Step();
                    Thread.Sleep(0); // what is read on other cores comes in with the next step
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
        for (long begun = System.Diagnostics.Stopwatch.GetTimestamp(); !_thread.Join(1); meanwhile())
            _isCalled = System.Diagnostics.Stopwatch.GetElapsedTime(begun) > patience;
        _error?.Throw();
    }
}
