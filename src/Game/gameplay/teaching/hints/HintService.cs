using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>Lets a car jump when the player has done nothing for a few seconds.</summary>
public sealed class HintService(RemoteConfigs remoteConfigs, IPlayerService player, ILevelManager levels, LevelServices services)
    : IService, IFrameUpdate
{
    private const int UsualFrequency = 3;
    private const int UsualHintCount = 3;
    private const float HintStepDuration = 0.8f;

    /// <summary>With that many cars in the holder the next tap has to be the player's own thought.</summary>
    private const int CrowdedHolder = 5;

    private float _frequency;
    private int _hintCount;
    private bool _isEnabled;
    private float _idleSeconds;
    private float _hintSeconds;
    private IBoardItem? _hintedItem;
    private bool _wasShownOnLevel;

    private HintConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.HintConfigModel;

    public void Initialize()
    {
        _frequency = Config.Frequency > 0 ? Config.Frequency : UsualFrequency;
        _hintCount = Config.HintCount > 0 ? Config.HintCount : UsualHintCount;
    }

    public void Dispose() => _hintedItem = null;

    /// <summary>Asked once when the player enters play.</summary>
    public bool ShouldAddFrameUpdate() => IsHintEnabledForLevel();

    public bool IsHintEnabledForLevel() => Config.IsEnabled && (Config.MaxLevelToShow == -1 || Config.MaxLevelToShow >= player.GetLevel());

    public bool IsHintShowedOnLevelOnce() => _wasShownOnLevel;

    public void ResetHintShowOnLevelOnce() => _wasShownOnLevel = false;

    /// <summary>Whether hints may come. The first level has a lesson of its own.</summary>
    public void UpdateState(bool enabled)
    {
        _isEnabled = enabled && IsHintEnabledForLevel() && player.GetLevel() != FirstLevels.Guided;
        if (!enabled)
            OnUserTakenAction();
    }

    /// <summary>The player tapped a car or used a booster: the wait begins again.</summary>
    public void OnUserTakenAction()
    {
        TryStopHint();
        _idleSeconds = 0;
    }

    public void TryStopHint()
    {
        if (_hintedItem is null)
            return;
        _hintedItem.GetComponent<IBoardItemVisual>()?.OnHintStopped();
        _hintedItem = null;
        _idleSeconds = 0;
    }

    public void FrameUpdate(float elapsedSeconds)
    {
        if (!_isEnabled)
            return;
        _idleSeconds += elapsedSeconds;
        if (_idleSeconds < _frequency)
            return;
        if (_hintedItem is null)
            TryStartHint();
        _hintSeconds += elapsedSeconds;
        if (_hintSeconds >= _hintCount * HintStepDuration)
            TryStopHint();
    }

    private void TryStartHint()
    {
        _hintSeconds = 0;
        var holder = services.StackController.GetStackItems();
        _hintedItem = holder.Count >= CrowdedHolder ? null : new HintChoice(levels.CurrentLevel.CellGrid, holder, services.BoardPositionInfoProvider).Choose();
        if (_hintedItem is null)
        {
            _idleSeconds = 0;
            return;
        }

        _hintedItem.GetComponent<IBoardItemVisual>()?.OnHintStarted(_hintCount, HintStepDuration);
        _wasShownOnLevel = true;
    }
}
