using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Purchases;
using Modules.Contexts.Application.Startup;
using Modules.Infrastructure;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Sync;

/// <summary>Keeps a copy of the player's saved models on the backend and brings it back to a device that has reached less.</summary>
public sealed class SyncService(
    IPlayerService playerService, SegmentService segmentService, HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : IService
{
    private const string ProfileNameChangeClickedKey = "ProfileNameChangeClicked";

    private readonly SyncRemoteService _remoteService = new(httpProxy, backendEnvironmentConfig);

    private List<ISyncable> _syncables = [];
    private Task<ApiResponse<GetDataResponse>>? _getDataResponseTask;
    private bool _isForced;
    private int _levelOfMissedCopy;
    private Task _lastTurn = Task.CompletedTask;

    public BackendEnvironmentConfig BackendEnvironmentConfig { get; } = backendEnvironmentConfig;

    public bool ShouldOverwriteDataFromRemote { get; private set; }

    /// <summary>The backend has more than this device, and it couldn't be fetched.</summary>
    public bool IsCopyMissing => playerService.GetReachedLevel() < _levelOfMissedCopy;

    public void Initialize() => _syncables = ContextsContainer.CurrentContext!.Container.GetInstancesByInterfaceType<ISyncable>();

    /// <summary>
    /// Sends the models as they are when its turn comes. Nobody waits for it, and the next one makes up for one that fails. A copy that is ahead and
    /// couldn't be fetched stays as it is: the next start tries again.
    /// </summary>
    public void TrySyncAllData(bool shouldFetchSegment) => InTurn(() => Upload(shouldFetchSegment)).Forget();

    /// <summary>After the login: fetches the copy when it is ahead of this device, or when the backend demands it.</summary>
    public Task TryLoadDataFromRemote(LoginResponse loginResponse)
    {
        _isForced = loginResponse.ForceFetch;
        return Load(loginResponse.Progress);
    }

    /// <summary>After a sign-in to a social network, where another device may have reached more.</summary>
    public Task TryLoadDataFromRemote(int progress)
    {
        _isForced = false;
        return Load(progress);
    }

    /// <summary>Puts a fetched copy in the place of the device's models.</summary>
    public async Task TryOverwriteDataFromRemote()
    {
        if (ShouldOverwriteDataFromRemote && _getDataResponseTask is not null)
            await Overwrite(_getDataResponseTask);
        if (playerService.IsSignedInToFacebook())
            TrySyncAllData(shouldFetchSegment: false); // there may be another device, and what was bought on each belongs to both
    }

    /// <summary>None when it failed.</summary>
    public async Task<FacebookSyncResponse?> SyncFacebookAsync(string facebookId, string facebookImageUrl, string? facebookName)
    {
        if (UnsentProfile.Profile is { } chosen)
            await Send(chosen); // the account may be another one afterwards
        FacebookSyncResponse? account = null;
        await InTurn(async () =>
        {
            var answer = await _remoteService.FacebookSync(
                new FacebookSyncRequestModel { FacebookId = facebookId, FacebookImageUrl = facebookImageUrl, FacebookName = facebookName });
            if (!answer.Success)
                return;
            account = answer.Data;
            await TryLoadDataFromRemote(account.Progress);
            await TryOverwriteDataFromRemote();
            await TakeOverPurchases();
        });
        if (account is not null)
            TrySyncAllData(shouldFetchSegment: false);
        return account;
    }

    public void ChangeProfileInfo(ProfileInfo profileInfo)
    {
        UnsentProfile.Keep(profileInfo);
        SendProfile();
    }

    /// <summary>Sends the name that the player chose, if it hasn't arrived yet.</summary>
    public void SendProfile()
    {
        if (UnsentProfile.Profile is { } profile)
            Send(profile).Forget();
    }

    /// <summary>Forgets the player, here and on the backend, and begins anew: what still lives in memory would save itself again.</summary>
    public void DeleteAllDataAsync() => InTurn(DeleteAll).Forget();

    public bool ShouldShowProfileAlertView() => IsNameStillGiven() && !IsNameChangeClicked();

    public bool ShouldShowProfileFingerView() => ShouldShowProfileAlertView();

    public bool IsNameChangeClicked() => World.Current.Settings.GetInt(ProfileNameChangeClickedKey) == 1;

    public void MarkProfileOpened() => World.Current.Settings.SetInt(ProfileNameChangeClickedKey, 1);

    public void MarkDataAsSynced() => _syncables.ForEach(syncable => syncable.DataSynced());

    private bool IsNameStillGiven() => playerService.GetProfileInfo().UserName is var name
        && (string.IsNullOrEmpty(name) || name.Contains("player_", StringComparison.Ordinal));

    /// <summary>Uploads and sign-ins wait for each other: the copy of one account must not take the place of another one's.</summary>
    private async Task InTurn(Func<Task> call)
    {
        var earlier = _lastTurn;
        var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        _lastTurn = turn.Task;
        await earlier;
        try
        {
            await call();
        }
        finally
        {
            turn.SetResult();
        }
    }

    private async Task Upload(bool shouldFetchSegment)
    {
        if (!IsCopyMissing)
        {
            await TakeOverPurchases();
            await _remoteService.SyncUserDataAsync(new SyncRequestModel
            {
                Progress = playerService.GetReachedLevel(), Data = new JRaw(Json.Write(CloudCopy.Of(_syncables))),
            });
        }

        if (shouldFetchSegment)
            segmentService.FetchSegment();
    }

    /// <summary>
    /// This device's models are about to take the place of the copy: what was paid for on another device, perhaps just now, and stands only
    /// there is given here first.
    /// </summary>
    private async Task TakeOverPurchases()
    {
        if ((await _remoteService.GetDataAsync()).Data?.Data?.ToString() is { } copy)
            Guard.Run(() => ContextsContainer.Get<InAppPurchaseHistoryService>().TakeOver(copy));
        ContextsContainer.Get<IAPService>().GiveOwed();
    }

    private Task Load(int progress)
    {
        _levelOfMissedCopy = 0;
        ShouldOverwriteDataFromRemote = _isForced || playerService.GetReachedLevel() < progress;
        return ShouldOverwriteDataFromRemote ? Fetch(progress) : Task.CompletedTask;
    }

    private async Task Fetch(int progress)
    {
        _getDataResponseTask = _remoteService.GetDataAsync();
        if (!(await _getDataResponseTask).Success)
            _levelOfMissedCopy = _isForced ? int.MaxValue : progress;
    }

    private async Task Overwrite(Task<ApiResponse<GetDataResponse>> fetch)
    {
        var answer = await fetch;
        if (!answer.Success || answer.Data.Data?.ToString() is not { } copy || !CloudCopy.TryApply(copy, _syncables))
            return;
        LaunchStatusDeterminer.SetUserHasRemoteData();
        // Only now: a copy that the backend thinks was taken never comes again.
        if (_isForced)
            _remoteService.AckForceFetched().Forget();
        segmentService.FetchSegment();
    }

    private async Task Send(ProfileInfo profile)
    {
        string sent = UnsentProfile.Text;
        var answer = await _remoteService.ChangeProfileAsync(
            new ChangeProfileRequestModel { UserName = profile.UserName, ImageId = profile.ImageId });
        if (answer.StatusCode is >= 200 and < 300) // what it says doesn't matter
            UnsentProfile.HasArrived(sent);
    }

    private async Task DeleteAll()
    {
        foreach (var service in ContextsContainer.ApplicationContext!.Container.GetInstancesByInterfaceType<IDeletable>())
            service.DeleteData();
        await _remoteService.DeleteUserDataAsync();
        CommandExecutor.QueueCommand(new RestartGameCommand());
    }
}
