using Engine.Hosting;
using Engine.Staging;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.Home.Play;
using Modules.Infrastructure;

namespace Modules.Staging;

/// <summary>Presses what leads on, as a player would who takes all that is offered and buys nothing.</summary>
internal sealed class StageFinger(World world)
{
    private const double ReadingSeconds = 0.5, Patience = 40;
    private const int Attempts = 10;

    private static readonly string[] Begins = ["Next level", "Try again"];

    private static readonly string[] Accepts =
        ["Claim", "Collect", "Join", "Continue", "Tap to claim", "Tap to continue", "Go on", "Got it", "Great", "Later", "Anywhere", "ui/button-close"];

    private readonly ScreenSight _sight = new(world);
    private readonly Dictionary<Button, int> _touches = [];

    private static bool IsPlaying => ContextsContainer.IsGamePlayContext
        && ContextsContainer.Get<GamePlayStateManager>().CurrentState == GamePlayStateType.ActivePlayState;

    /// <summary>Its close button may be there before what it offers.</summary>
    private static bool IsPopUpComing => ContextsContainer.Get<IPopUpService>().GetPopUp<PopUp>() is { IsAtRest: false };

    private static bool TakesTouches =>
        ContextsContainer.Get<InputService>() is { IsActive: true, IsInputSystemEnabled: true } && InputBlock.Open.Count == 0;

    /// <summary>Until the board can be tapped; lessons before it are read.</summary>
    public async Task BeginNext()
    {
        if (IsPlaying)
            throw new StageException("a level is being played");
        await Until(() => IsPlaying && TakesTouches, () => Beginning ?? Offered, "no level begins");
    }

    /// <summary>Until nothing is offered any more, and a level could begin.</summary>
    public Task AcceptAll() => Until(
        () => !CommandExecutor.IsExecuting && !IsPopUpComing && Offered is null && Beginning is not null, () => Offered, "a level can't begin");

    public async Task Press(Button button)
    {
        if (!_sight.CanTouch(button, out var point))
            return;
        world.Pointer.Press(point);
        await world.Time.NextFrame();
        world.Pointer.Release(point);
        await world.Time.Delay(ReadingSeconds); // two hasty taps at one place are one
    }

    private Button? Beginning => Reach(Begins) ?? _sight.Buttons.FirstOrDefault(button => button is PlayButton);

    /// <summary>Whoever was led to another page than home goes back there.</summary>
    private Button? Offered => IsPlaying || IsPopUpComing ? null : Reach(Accepts) ?? (Beginning is null ? Reach(["icons/nav-home"]) : null);

    /// <summary>What was pressed again and again and still stands there leads nowhere, such as a claim without a network.</summary>
    private Button? Reach(string[] labels) => labels.Select(ScreenSight.Find).FirstOrDefault(
        button => button is not null && _touches.GetValueOrDefault(button) < Attempts && _sight.CanTouch(button, out _));

    /// <summary>It has to hold for a moment: between two pop-ups the button below can be touched, too.</summary>
    private async Task Until(Func<bool> isDone, Func<Button?> next, string complaint)
    {
        _touches.Clear();
        double since = world.Time.Now, end = since + Patience;
        while (world.Time.Now - since < ReadingSeconds)
        {
            if (next() is { } button)
            {
                await Press(button);
                _touches[button] = _touches.GetValueOrDefault(button) + 1;
                end = world.Time.Now + Patience;
            }

            if (!isDone())
                since = world.Time.Now;
            if (world.Time.Now > end)
                throw new StageException($"{complaint}; there are: {string.Join(", ", _sight.Buttons.Select(ScreenSight.LabelOf))}");
            await world.Time.NextFrame();
        }
    }
}
