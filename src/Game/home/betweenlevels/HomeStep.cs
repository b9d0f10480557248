using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>
/// One step of the welcoming or of the return home. It must be seen, ends by itself and lets the others follow, unless it says
/// otherwise. Each run makes new ones, so a step may keep in its fields what it needs.
/// </summary>
public abstract class HomeStep : IReturnToHomeSequenceCommand
{
    /// <summary>Held by the sequence that plays the step.</summary>
    internal InputBlock? Touches { get; set; }

    /// <summary>Cancelled when the player leaves home in the middle of the step.</summary>
    protected CancellationToken CancellationToken { get; private set; }

    protected static HomeOrthoUIRoot? Home => ContextsContainer.Get<IUIRoot>() as HomeOrthoUIRoot;

    public virtual void Initialize(CancellationToken cancellationToken, LevelAndLevelConfigModel? lastWinLevelAndLevelConfigModel) =>
        CancellationToken = cancellationToken;

    public virtual bool IsSkippable() => false;

    public virtual bool ShouldTerminateTheFlow() => false;

    public abstract Task ExecuteAsync(bool areRemainingCommandsSkippable);

    /// <summary>An earlier step has ended the sequence, and the player stays at home: whatever was kept back for this one has to be in its place.</summary>
    public virtual void OnMissed()
    {
    }

    void IDisposable.Dispose() => CleanUp();

    /// <summary>Runs once after a step that began, whether it finished, failed or was cut short.</summary>
    protected virtual void CleanUp()
    {
    }

    /// <summary>
    /// Opens a pop-up and waits until it is closed. Touches, blocked between steps, come through to it. Nothing opens any more after the
    /// player has left home.
    /// </summary>
    protected Task Show(PopUpArguments popUp) => CancellationToken.IsCancellationRequested
        ? Task.CompletedTask
        : Show(ContextsContainer.Get<IPopUpService>().OpenPopupAsync(popUp));

    /// <summary>The same for something that opens pop-ups itself, such as <c>RewardService.GiveBulkRewards</c>.</summary>
    protected Task Show(Task display) => Touches?.LiftFor(display) ?? display;
}
