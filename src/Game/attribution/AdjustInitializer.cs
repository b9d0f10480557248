/*
 * An answer from the attribution service is moved to the main thread, cleaned of nulls and kept in
 * a field. The next frame hook takes it from there and hands it to the player service, the
 * advertising rules and analytics, in that order. SetServices has to be called before an answer
 * arrives, because answers without a player service are dropped.
 */
using Engine.Scenes;
using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Attribution;

/// <summary>Starts the attribution service, and passes on what it finds out: to the player's model, the advertising rules and analytics.</summary>
public sealed class AdjustInitializer(IAttribution attribution) : Component, IFrameHook
{
    private IPlayerService? _playerService;
    private AdConfigService? _adConfigService;
    /// <summary>
    /// The answer that waits for the next frame; null when there is none.
    /// </summary>
    private AdjustAttributionModel? _adjustAttributionModel;

    public IAttribution Attribution => attribution;

    public void SetServices(IPlayerService playerService, AdConfigService adConfigService) =>
        (_playerService, _adConfigService) = (playerService, adConfigService);

    /// <summary>
    /// The service may answer on any thread, while the field and the services behind it are used
    /// from the frame loop.
    /// </summary>
    public void InitializeAdjust() =>
        attribution.Start(new AdjustConfig(), model => CorvelEngineThreadExecuter.RunOnMainThread(() => Keep(model)));

    public void OnFrame(float seconds)
    {
        if (_adjustAttributionModel is not { } model || _playerService is null || _adConfigService is null)
            return;
        // Emptied first, so that each answer is passed on once.
        _adjustAttributionModel = null;
        _playerService.SetAttributionModel(model);
        // This call carries no model, so the player service has been given it before.
        _adConfigService.OnAttributionModelChanged();
        EventSender.Instance.SendAdjustAttributionEvent(model);
    }

    /// <summary>Of several within a frame the last one counts.</summary>
    private void Keep(AdjustAttributionModel? model)
    {
        if (model is null || _playerService is null)
            return;
        // A copy in which missing texts are empty, so those who receive it needn't deal with null.
        _adjustAttributionModel = new AdjustAttributionModel
        {
            TrackerToken = model.TrackerToken ?? "",
            TrackerName = model.TrackerName ?? "",
            Network = model.Network ?? "",
            Campaign = model.Campaign ?? "",
            Adgroup = model.Adgroup ?? "",
            Creative = model.Creative ?? "",
            ClickLabel = model.ClickLabel ?? "",
            CostType = model.CostType ?? "",
            CostAmount = model.CostAmount,
            CostCurrency = model.CostCurrency ?? "",
            FbInstallReferrer = model.FbInstallReferrer ?? "",
        };
    }
}
