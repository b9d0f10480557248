using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.Play;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>
/// Plays steps at home one after another, with touches blocked between them. A step that fails is reported, and the next one runs. As
/// soon as only steps are left that may be missed, the player can start the next level.
/// </summary>
public sealed class StepSequence(IEnumerable<Func<IReturnToHomeSequenceCommand>> steps)
{
    private readonly CancellationTokenSource _cancellation = new();
    private IReturnToHomeSequenceCommand? _running;
    private InputBlock? _touches;

    private bool IsCutShort => _cancellation.IsCancellationRequested;

    public async Task Run(LevelAndLevelConfigModel? lastLevel = null)
    {
        using var touches = _touches = new InputBlock();
        var left = new Queue<IReturnToHomeSequenceCommand>();
        foreach (var make in steps)
            Guard.Run(() => left.Enqueue(Make(make, lastLevel)));
        bool isOver = false;
        while (!isOver && !IsCutShort && left.Count > 0)
        {
            bool mayAllBeMissed = left.All(step => Guard.Ask(step.IsSkippable, otherwise: true));
            if (mayAllBeMissed)
                touches.AllowOnly<PlayButton>();
            isOver = await Play(left.Dequeue(), mayAllBeMissed);
        }

        if (!IsCutShort)
            foreach (var missed in left.OfType<HomeStep>())
                Guard.Run(missed.OnMissed);
    }

    /// <summary>The player leaves home: the running step ends at once, and no other begins.</summary>
    public void CutShort()
    {
        CleanUp();
        _cancellation.Cancel();
        _touches?.Dispose();
    }

    private IReturnToHomeSequenceCommand Make(Func<IReturnToHomeSequenceCommand> make, LevelAndLevelConfigModel? lastLevel)
    {
        var step = make();
        step.Initialize(_cancellation.Token, lastLevel);
        (step as HomeStep)?.Touches = _touches;
        return step;
    }

    /// <returns>Whether nothing may follow it.</returns>
    private async Task<bool> Play(IReturnToHomeSequenceCommand step, bool areRemainingCommandsSkippable)
    {
        _running = step;
        try
        {
            var run = step.ExecuteAsync(areRemainingCommandsSkippable);
            await World.Current.Time.Until(() => run.IsCompleted || IsCutShort);
            if (!run.IsCompleted)
            {
                run.Forget(); // the next screen doesn't wait for a step that takes its time to end
                return true;
            }

            await run;
            return step.ShouldTerminateTheFlow();
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(step.GetType().Name, e);
            return false;
        }
        finally
        {
            CleanUp();
        }
    }

    private void CleanUp()
    {
        if (_running is not { } step)
            return;
        _running = null;
        Guard.Run(step.Dispose);
    }
}
