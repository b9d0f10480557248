using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend;

/// <summary>Talks to the social network. How a sign-in ended is told with <see cref="FacebookOnSignedInSignal"/>.</summary>
public sealed class FacebookLoginService(IFacebook facebook)
{
    private const int InvalidToken = 190;

    private static readonly string[] Fields = ["id", "first_name", "last_name", "email", "name"];
    private static readonly string[] FBPermissions = ["public_profile", "email"];

    private bool _sdkInitialized;

    public bool IsForTesting => facebook.IsForTesting;

    public bool IsAsking => facebook.IsAsking;

    public void OnFacebookInitialized() => _sdkInitialized = true;

    /// <summary>Who is still logged in there isn't asked again.</summary>
    public void SignIn() => SignInAsync().Forget();

    public void SignOut()
    {
        facebook.LogOut();
        EventSender.Instance.SendFacebookDisconnectedEvent();
    }

    private static void Tell(FacebookLoginResponseModel result) => SignalBus.Get<FacebookOnSignedInSignal>().Invoke(result);

    private async Task SignInAsync()
    {
        try
        {
            Tell(_sdkInitialized ? await AskNetwork() : FacebookLoginResponseModel.CreateFailResponseModel());
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(e);
            Tell(FacebookLoginResponseModel.CreateFailResponseModel());
        }
    }

    private async Task<FacebookLoginResponseModel> AskNetwork()
    {
        while (true)
        {
            if (!facebook.IsLoggedIn && Failure(await facebook.LogIn(FBPermissions)) is { } failure)
                return failure;
            EventSender.Instance.SendFacebookConnectedEvent();
            var answer = await facebook.Get("me?fields=" + string.Join(',', Fields));
            if (answer.Data["error"] is not JObject error || (int?)error["code"] != InvalidToken)
                return Failure(answer) ?? Identify(answer.Data);
            SignOut(); // a login that has run out: the player is asked anew
        }
    }

    private static FacebookLoginResponseModel? Failure(FacebookAnswer answer) =>
        answer.IsCancelled ? FacebookLoginResponseModel.CreateCancelResponseModel()
        : answer.Error.Length > 0 ? FacebookLoginResponseModel.CreateFailResponseModel()
        : null;

    private FacebookLoginResponseModel Identify(JObject data)
    {
        if (!Fields.Any(data.ContainsKey))
            return FacebookLoginResponseModel.CreateFailResponseModel();
        string id = (string?)data["id"] ?? "";
        // Others get this address too, so the token stays out of it.
        string imageUrl = $"{facebook.GraphHost}/v19.0/{id}/picture?type=large";
        LoadProfilePhoto(imageUrl).Forget();
        return FacebookLoginResponseModel.CreateSuccessResponseModel(id, imageUrl, (string?)data["first_name"]);
    }

    private static async Task LoadProfilePhoto(string url)
    {
        if (await NetPictures.Load(url) is { } photo)
            SocialProfilePhotoManager.SaveProfilePhoto(photo);
    }
}
