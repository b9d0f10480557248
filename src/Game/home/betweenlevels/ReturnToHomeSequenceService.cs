using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>
/// What the player sees at home after a level, step by step. As soon as only steps are left that may be missed, the next level can be
/// started; whatever was still on its way is then paid at once.
/// </summary>
public sealed class ReturnToHomeSequenceService(RewardService rewards, GameFeatures features) : IService
{
    private LevelAndLevelConfigModel? _lastLevelAndLevelConfigModel;
    private bool _isLevelWin;

    public void LevelWin(LevelAndLevelConfigModel levelAndLevelConfigModel) => EndLevel(levelAndLevelConfigModel, isWin: true);

    public void LevelLoseOrQuit(LevelAndLevelConfigModel levelAndLevelConfigModel) => EndLevel(levelAndLevelConfigModel, isWin: false);

    public void Execute() => ExecuteAsync().Forget();

    /// <summary>From now on the player may come home at any moment, and its first picture shall not halt.</summary>
    private void EndLevel(LevelAndLevelConfigModel level, bool isWin)
    {
        (_lastLevelAndLevelConfigModel, _isLevelWin) = (level, isWin);
        PicturesOfHome.Prepare();
    }

    private async Task ExecuteAsync()
    {
        EventSender.Instance.SendReturnToHomeEvent();
        SignalBus.Get<PlayMusic>().Invoke(SoundType.HomeMusic);
        rewards.OweUnseenCoins();
        var sequence = new StepSequence(_isLevelWin
            ? [() => new InitializeReturnToHomeCommand(), .. features.AfterWin]
            : [() => new InitializeReturnToHomeForLevelQuitCommand(), .. features.AfterLoss]);
        _isLevelWin = false;
        SignalBus.Get<SceneIsChangingSignal>().Subscribe(Cancel);
        try
        {
            await sequence.Run(_lastLevelAndLevelConfigModel);
        }
        finally
        {
            SignalBus.Get<SceneIsChangingSignal>().Unsubscribe(Cancel);
        }

        void Cancel()
        {
            sequence.CutShort();
            rewards.ApplyAllPending();
        }
    }
}
