using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Purchases;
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

    /// <summary>After a purchase, if the service has a name for it.</summary>
    public void SendIAPStat(IAPModel product)
    {
        if (adjustStatModelService.GetEventTokenByIAPId(product.ProductId) is { Length: > 0 } token)
            attribution.TrackRevenue(token, product.LocalizedPrice, product.IsoCurrencyCode);
    }

    private void OnLevelIncreased() => TrySendLevelReachedStat(player.GetLevel());
}
