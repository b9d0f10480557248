using Engine.Hosting;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>Signs the player in and out, from the button to the pop-up that says how it went.</summary>
public sealed class FacebookLoginHandler(
    FacebookLoginService facebookLoginService, IPlayerService playerService, ProfileSpriteService profileSpriteService, SyncService syncService,
    OnlineAccount onlineAccount, IPopUpService popUps) : IService
{
    /// <summary>Seconds without an answer until the player is offered a way out.</summary>
    private const double Patience = 5;

    /// <summary>Seconds after which no answer is one.</summary>
    private const double Longest = 120;

    private const double SignOutSeconds = 0.5;

    private TaskCompletionSource<FacebookLoginResponseModel>? _facebookSignInTaskCompletionSource;

    public void Initialize() => SignalBus.Get<FacebookOnSignedInSignal>().Subscribe(OnSignedIn);

    public async Task SignIn()
    {
        using var block = new InputBlock(typeof(SheetButton));
        SignalBus.Get<StartLoadingAnimationSignal>().Invoke();
        try
        {
            var result = await HandleFacebookLoginResponse(await SignInFacebookAsync(block));
            SignalBus.Get<OpenPopUpSignal>().Invoke(result);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(new HandledException($"FacebookLoginHandler SignIn {e.Message}", nameof(FacebookLoginHandler)));
        }
        finally
        {
            SignalBus.Get<StopLoadingAnimationSignal>().Invoke();
        }
    }

    /// <summary>Name and picture stay as they are.</summary>
    public async Task SignOut()
    {
        using (new InputBlock())
        {
            SignalBus.Get<StartLoadingAnimationSignal>().Invoke();
            await World.Current.Time.Delay(SignOutSeconds);
            facebookLoginService.SignOut();
            playerService.SetFacebookId("");
            SignalBus.Get<StopLoadingAnimationSignal>().Invoke();
        }

        profileSpriteService.DeleteProfilePhoto();
        SignalBus.Get<FacebookStateChanged>().Invoke();
        await popUps.OpenPopupAsync(new FacebookLoginResultPopupArguments(FacebookLoginResultPopupKind.Disconnect));
    }

    /// <summary>One that comes when nobody waits any more changes nothing.</summary>
    private void OnSignedIn(FacebookLoginResponseModel result) => _facebookSignInTaskCompletionSource?.TrySetResult(result);

    private async Task<FacebookLoginResponseModel> SignInFacebookAsync(InputBlock block)
    {
        var answer = new TaskCompletionSource<FacebookLoginResponseModel>(TaskCreationOptions.RunContinuationsAsynchronously);
        _facebookSignInTaskCompletionSource = answer;
        facebookLoginService.SignIn();
        var time = World.Current.Time;
        for (double end = time.Now + Patience; !answer.Task.IsCompleted && time.Now < end; await time.NextFrame())
            if (facebookLoginService.IsAsking)
                end = time.Now + Patience;
        if (!answer.Task.IsCompleted)
            await OfferWayOut(answer, block);
        return await answer.Task;
    }

    private async Task OfferWayOut(TaskCompletionSource<FacebookLoginResponseModel> answer, InputBlock block)
    {
        SignalBus.Get<StopLoadingAnimationSignal>().Invoke();
        var time = World.Current.Time;
        var wayOut = block.LiftFor(popUps.OpenPopupAsync(new PopUpArguments { Name = nameof(FacebookWaitingPopup) }));
        for (double end = time.Now + Longest; !answer.Task.IsCompleted && !wayOut.IsCompleted && time.Now < end;)
            await time.NextFrame();
        answer.TrySetResult(wayOut.IsCompleted
            ? FacebookLoginResponseModel.CreateCancelResponseModel()
            : FacebookLoginResponseModel.CreateFailResponseModel());
        if (!wayOut.IsCompleted)
            await popUps.ClosePopUpAsync();
        await wayOut;
        SignalBus.Get<StartLoadingAnimationSignal>().Invoke();
    }

    private async Task<FacebookLoginResultPopupArguments> HandleFacebookLoginResponse(FacebookLoginResponseModel result) => new(result switch
    {
        { Result: FacebookLoginResult.Cancel } => FacebookLoginResultPopupKind.Cancel,
        { Result: FacebookLoginResult.Success, Id.Length: > 0 } => await SyncBackendWithFacebookId(result),
        _ => FacebookLoginResultPopupKind.Fail,
    });

    private async Task<FacebookLoginResultPopupKind> SyncBackendWithFacebookId(FacebookLoginResponseModel account)
    {
        var answer = await syncService.SyncFacebookAsync(account.Id, account.ImageUrl, account.Name);
        playerService.SetFacebookId(account.Id);
        if (answer is not null)
        {
            playerService.SetProfileInfo(new ProfileInfo
            {
                UserName = answer.UserName ?? playerService.GetProfileInfo().UserName,
                ImageId = profileSpriteService.FacebookSpriteId,
            });
            await onlineAccount.LogInAgain();
        }

        profileSpriteService.LoadProfilePhoto();
        SignalBus.Get<FacebookStateChanged>().Invoke();
        return answer is null || syncService.IsCopyMissing ? FacebookLoginResultPopupKind.NotSynced : FacebookLoginResultPopupKind.Success;
    }
}
