using System.Collections.Concurrent;

namespace Engine.Time;

/// <summary>
/// The queue of the game's thread. Whatever is awaited there continues there, between frames, and other threads hand their results
/// over with <see cref="Run"/>.
/// </summary>
public sealed class MainThread(Action<Exception> report) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> _queue = new();

    public void Run(Action work) => Post(static action => ((Action)action!)(), work);

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>What joins while it runs waits for the next frame, so that no chain of work can hold the game up.</summary>
    internal void RunPending()
    {
        for (int count = _queue.Count; count > 0 && _queue.TryDequeue(out var next); count--)
            try
            {
                next.Work(next.State);
            }
            catch (Exception error)
            {
                report(error);
            }
    }
}
