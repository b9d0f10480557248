using Modules.Contexts.Application.Ads;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>
/// What the start has to do with the backend, one operation a step. Everything is bounded in time, and a game that gets no answer starts
/// with what it has.
/// </summary>
public sealed class OnlineAccount
{
    private readonly BackendEnvironmentConfig _addresses = BackendEnvironmentConfig.Load();
    private readonly FirebaseInitializer _firebase;
    private readonly HttpProxy _loginProxy;
    private readonly HttpProxy _mainProxy;
    private readonly LoginService _login;
    private readonly SegmentService _segment;
    private readonly SyncService _sync;
    private Task<ApiResponse<LoginResponse>>? _loginTask;

    public OnlineAccount(IPlayerService player, IFirebase firebase)
    {
        _firebase = new FirebaseInitializer(firebase);
        _loginProxy = HttpProxyFactory.CreateForLogin(Parameters());
        _login = new LoginService(_loginProxy, player, _addresses);
        _mainProxy = HttpProxyFactory.Create(Parameters(_login.TokenService));
        _segment = new SegmentService(_mainProxy, _addresses);
        _sync = new SyncService(player, _segment, _mainProxy, _addresses);
        var adConfigs = new AdConfigRemoteService(_mainProxy, _addresses);
        adConfigs.Initialize();
        AdConfig = new AdConfigService(adConfigs, player);
        AdConfig.Initialize();

        HttpProxyFactoryParams Parameters(TokenService? token = null) => new()
        {
            ShouldUseLibraryHttp = player.ShouldUseLibraryHttp(),
            TokenService = token,
            BackendAddress = _addresses.CurrentSettings.BaseUrl,
            LevelStoreAddress = _addresses.CurrentSettings.LevelStoreUrl,
        };
    }

    public AdConfigService AdConfig { get; }

    /// <summary>Services that ask the backend find all they need in the container.</summary>
    public void Register(Container container)
    {
        container.RegisterSingletonUsingInstance(_addresses);
        container.RegisterSingletonUsingInstance(_mainProxy);
        container.RegisterSingletonUsingInstance(_login);
        container.RegisterSingletonUsingInstance(_firebase);
        container.RegisterSingletonUsingInstance(_sync);
        container.RegisterSingletonUsingInstance(_segment);
        container.RegisterSingletonUsingInstance(AdConfig);
        container.RegisterSingletonUsingInstance(this);
        _segment.Initialize();
    }

    /// <summary>The answer is needed only after the configuration has come.</summary>
    public void BeginLogin() => _loginTask = _login.LoginUserAsync();

    public async Task FetchConfigs(
        RemoteConfigs configs, FirebaseConfigPersistenceService firebasePersistence, CorvelConfigPersistenceService corvelPersistence)
    {
        var fetched = await new RemoteConfigHandler(_firebase, firebasePersistence, corvelPersistence, _addresses, _loginProxy)
            .InitFirebaseAndEventSenderAndGetRemoteConfigs();
        (configs.FirebaseRemoteConfigs, configs.CorvelRemoteConfigs) = (fetched.FirebaseRemoteConfigs, fetched.CorvelRemoteConfigs);
        AdConfig.SetAdConfigModels(configs.FirebaseRemoteConfigs.AdConfigModel, configs.FirebaseRemoteConfigs.AdConfigModelFromBackend);
    }

    /// <summary>From here on calls carry the token. A copy that is ahead of this device is fetched, and taken once all services exist.</summary>
    public async Task EndLogin()
    {
        var login = await _loginTask!;
        if (login.Success)
            _login.TokenService.SetToken(login.Data.Token);
        _segment.FetchSegment();
        if (!login.Success)
            return;
        _firebase.SetUserProperties();
        _sync.SendProfile();
        await _sync.TryLoadDataFromRemote(login.Data);
    }

    /// <summary>
    /// After a sign-in the device may belong to another player. All that tells who plays has to know it before he chooses a name, which would
    /// otherwise be taken for one of the player before.
    /// </summary>
    public async Task LogInAgain()
    {
        var login = await _login.LoginUserAsync();
        if (login.Success)
            _login.TokenService.SetToken(login.Data.Token);
        else
            UserIdService.GivenId = ""; // better nobody than the wrong one, until the next start
        _firebase.SetUserProperties();
        _mainProxy.CacheDeviceInfoHeaders();
    }

    public Task TakeFetchedCopy() => _sync.TryOverwriteDataFromRemote();
}
