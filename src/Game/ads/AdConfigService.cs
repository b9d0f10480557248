using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;

namespace Modules.Contexts.Application.Ads;

/// <summary>Which advertising rules count: those of the deployment, or those that the backend chose for this player.</summary>
public sealed class AdConfigService(AdConfigRemoteService adConfigRemoteService, IPlayerService playerService)
{
    private readonly ConfigCache<AdConfigModel> _cache =
        new("CorvelConfigs", "CorvelCachedAdConfig", World.Current.Device.Version, config => config.ApplicationVersion);

    private AdConfigModel? _firebaseAdConfigModel;
    private AdConfigModelFromBackend? _adConfigModelFromBackend;
    private AdConfigModel? _backendAdConfigModel;

    public void Initialize()
    {
        _backendAdConfigModel = _cache.Load();
        if (playerService.HasAttributionModel())
            SendGetRequest();
    }

    public void SetAdConfigModels(AdConfigModel firebaseAdConfigModel, AdConfigModelFromBackend adConfigModelFromBackend) =>
        (_firebaseAdConfigModel, _adConfigModelFromBackend) = (firebaseAdConfigModel, adConfigModelFromBackend);

    public bool IsFirebaseAdConfigModelSet() => _firebaseAdConfigModel is not null;

    public AdConfigModel GetAdConfigModel() =>
        _backendAdConfigModel is { } chosen && _adConfigModelFromBackend is { IsEnabled: true }
            ? chosen
            : _firebaseAdConfigModel ?? throw new InvalidOperationException("The advertising rules are asked for before they are known.");

    /// <summary>Asks the backend anew. Its answer depends on what the last advert earned, so each one that is loaded asks.</summary>
    public void SendGetRequest() => Refresh().Forget();

    public void OnAttributionModelChanged() => SendGetRequest();

    public void OnCpmChanged() => SendGetRequest();

    private async Task Refresh()
    {
        if (_adConfigModelFromBackend is not { IsEnabled: true } source)
            return;
        var answer = await adConfigRemoteService.GetAdConfigModel(
            playerService.GetLastCpmAsDollar(), playerService.GetAttributionModel(), source.ConfigType);
        if (answer.IsNotAvailable())
        {
            _backendAdConfigModel = null;
            _cache.Delete();
        }
        else if (answer.Success)
        {
            _backendAdConfigModel = RulesOf(answer.Data);
            _cache.Save(_backendAdConfigModel);
        }
    }

    private static AdConfigModel RulesOf(AdConfigResponseModel answer) => new()
    {
        IsInterEnabled = answer.IsInterEnabled,
        FirstLevelToShowInter = answer.FirstLevelToShowInter,
        InterShowFrequencyInSeconds = answer.InterShowFrequencyInSeconds,
        IsLifeRewardedEnabled = answer.IsLifeRewardedEnabled,
        CoinAmountNew2xRewardedForRegular = answer.CoinAmountNew2xRewardedForRegular,
        CoinAmountNew2xRewardedForHard = answer.CoinAmountNew2xRewardedForHard,
        CoinAmountNew2xRewardedForSuperHard = answer.CoinAmountNew2xRewardedForSuperHard,
        IsNew2xRewardedEnabled = answer.IsNew2xRewardedEnabled,
        FirstLevelToShowNew2xRewarded = answer.FirstLevelToShowNew2xRewarded,
        ApplicationVersion = World.Current.Device.Version,
    };
}
