/*
 * Runs the steps at home that fit the last level's outcome. LevelWin or LevelLoseOrQuit records
 * the outcome, then Execute runs the matching list one command after the other, with input limited
 * meanwhile. A change of scene during the run cancels it through the shared token source and pays
 * what is still pending.
 */
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Returning;

/// <summary>
/// What the player sees at home after a level, step by step. As soon as only steps are left that may be missed, the next level can be
/// started; whatever was still on its way is then paid at once.
/// </summary>
public sealed class ReturnToHomeSequenceService(RewardService rewards) : IService
{
    private List<IReturnToHomeSequenceCommand> _winSequenceCommands = null!;
    private List<IReturnToHomeSequenceCommand> _loseSequenceCommands = null!;
    private LevelAndLevelConfigModel? _lastLevelAndLevelConfigModel;
    private bool _isLevelWin;
    private CancellationTokenSource? _cancellationTokenSource;

    /// <summary>
    /// Chosen anew at each read. Cancel relies on the flag staying as it was when the run began,
    /// which is why ExecuteAsync resets it only after unsubscribing.
    /// </summary>
    private List<IReturnToHomeSequenceCommand> Commands => _isLevelWin ? _winSequenceCommands : _loseSequenceCommands;

    public void Initialize()
    {
        _winSequenceCommands = [new InitializeReturnToHomeCommand(), new GiveCoinRewardsCommand()];
        _loseSequenceCommands = [new InitializeReturnToHomeForLevelQuitCommand()];
        _isLevelWin = false;
    }

    public void LevelWin(LevelAndLevelConfigModel levelAndLevelConfigModel) =>
        (_lastLevelAndLevelConfigModel, _isLevelWin) = (levelAndLevelConfigModel, true);

    public void LevelLoseOrQuit(LevelAndLevelConfigModel levelAndLevelConfigModel) =>
        (_lastLevelAndLevelConfigModel, _isLevelWin) = (levelAndLevelConfigModel, false);

    /// <summary>
    /// Returns at the first real wait; nobody awaits the rest, so failures of the steps are caught
    /// and logged inside.
    /// </summary>
    public void Execute() => ExecuteAsync().Forget();

    private async Task ExecuteAsync()
    {
        EventSender.Instance.SendReturnToHomeEvent();
        SignalBus.Get<PlayMusic>().Invoke(SoundType.HomeMusic);
        _cancellationTokenSource = new CancellationTokenSource();
        SignalBus.Get<SceneIsChangingSignal>().Subscribe(Cancel);
        try
        {
            await Run(Commands, _cancellationTokenSource.Token);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException(
                $"ReturnToHomeSequenceService Execute {e.Message}", $"ReturnToHomeSequenceService  {e.StackTrace}"));
        }

        SignalBus.Get<SceneIsChangingSignal>().Unsubscribe(Cancel);
        // Back to the short list, so that a win is celebrated once and not again by an Execute
        // without a new result.
        _isLevelWin = false;
    }

    private async Task Run(List<IReturnToHomeSequenceCommand> commands, CancellationToken token)
    {
        SignalBus.Get<DisableInputSignal>().Invoke();
        try
        {
            // All are initialized before the first one runs, because the first pass of the loop
            // below already asks the later ones whether they are skippable.
            foreach (var command in commands)
                command.Initialize(token, _lastLevelAndLevelConfigModel);
            for (int i = 0; i < commands.Count && !token.IsCancellationRequested; i++)
            {
                // Looks at this step and all after it. After a win, index 1 leaves just the coin
                // flight, which is skippable, so the play button already works while the coins are
                // in the air.
                bool areRemainingCommandsSkippable = commands.Skip(i).All(command => command.IsSkippable());
                if (areRemainingCommandsSkippable)
                    SignalBus.Get<EnableInputSignalForOnlyPlayButton>().Invoke();
                await commands[i].ExecuteAsync(areRemainingCommandsSkippable);
                if (commands[i].ShouldTerminateTheFlow())
                    break;
            }
        }
        finally
        {
            // After a failed step too: home must answer. A cancelled run leaves touches to the next screen.
            if (!token.IsCancellationRequested)
                SignalBus.Get<EnableInputSignal>().Invoke();
        }
    }

    private void Cancel()
    {
        // The steps are disposed first and the rewards applied last, so that whatever no step has
        // paid by then still reaches the player.
        foreach (var command in Commands)
            command.Dispose();
        _cancellationTokenSource?.Cancel();
        rewards.ApplyAllPending();
    }
}
