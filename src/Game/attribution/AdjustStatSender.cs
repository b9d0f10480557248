using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Attribution;

/// <summary>Tells the attribution service when the player reaches a milestone.</summary>
public sealed class AdjustStatSender(AdjustStatModelService adjustStatModelService, IAttribution attribution, IPlayerService player) : IService
{
    public void Initialize() => SignalBus.Get<LevelIncreasedSignal>().Subscribe(OnLevelIncreased);

    public void TrySendLevelReachedStat(int level)
    {
        if (adjustStatModelService.GetEventTokenByLevel(level) is { Length: > 0 } token)
            attribution.TrackEvent(token);
    }

    private void OnLevelIncreased() => TrySendLevelReachedStat(player.GetLevel());
}
