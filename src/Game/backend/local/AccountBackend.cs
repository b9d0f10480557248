using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>Login, the copy of the saved models, the profile, segment and time.</summary>
public sealed class AccountBackend : IBackendPart
{
    public void AddTo(BuiltInBackend backend)
    {
        var at = backend.Addresses;
        backend.Post(at.LoginUrl, LogIn);
        backend.Post(at.SyncUrl, SaveCopy);
        backend.Get(at.GetDataUrl, LoadCopy);
        backend.Post(at.AckForceFetchUrl, Acknowledge);
        backend.Delete(at.DeleteDataUrl, Forget);
        backend.Post(at.ChangeProfileUrl, ChangeProfile);
        backend.Post(at.FacebookLoginUrl, JoinSocialNetwork);
        backend.Get(at.GetUserSegmentUrl, _ => BackendAnswer.Of(new { segment = "everyone", is_ads_disabled = false }));
        backend.Get(at.GetTime, call => BackendAnswer.Of(new { current_time = new DateTimeOffset(call.Now).ToUnixTimeSeconds() }));
    }

    /// <summary>Only the device's own secret opens an account: names that others may know, such as a social id, don't.</summary>
    private static BackendAnswer LogIn(BackendCall call)
    {
        var player = call.Players.LogIn((string)call["user_id"]!, out string token);
        return BackendAnswer.Of(new
        {
            user_public_id = player.PublicId,
            user_name = player.Name,
            token,
            progress = player.Progress,
            force_fetch = player.IsCopyForced,
        });
    }

    /// <summary>A device that missed what another one reached can't overwrite it.</summary>
    private static BackendAnswer SaveCopy(BackendCall call)
    {
        var (player, progress) = (call.Player, (int)call["progress"]);
        if (progress >= player.Progress)
            (player.Progress, player.Copy) = (progress, (JObject)call["data"]);
        return BackendAnswer.Done;
    }

    private static BackendAnswer LoadCopy(BackendCall call) =>
        call.Player.Copy is { } copy ? BackendAnswer.Of(new { data = copy }) : BackendAnswer.Done;

    private static BackendAnswer Acknowledge(BackendCall call)
    {
        call.Player.IsCopyForced = false;
        return BackendAnswer.Done;
    }

    private static BackendAnswer Forget(BackendCall call)
    {
        var player = call.Player;
        (player.Progress, player.Copy, player.IsCopyForced) = (0, null, false);
        player.Notes.Clear();
        return BackendAnswer.Done;
    }

    private static BackendAnswer ChangeProfile(BackendCall call)
    {
        (call.Player.Name, call.Player.Picture) = ((string)call["username"]!, (string)call["image_id"]!);
        return BackendAnswer.Done;
    }

    private static BackendAnswer JoinSocialNetwork(BackendCall call)
    {
        var player = call.Players.Join(call.Request, (string)call["fb_id"]!);
        player.PhotoUrl = (string)call["fb_image_url"]!;
        if (player.Name.StartsWith(BackendPlayers.GivenName, StringComparison.Ordinal) && call.Has("fb_name"))
            player.Name = (string)call["fb_name"]!;
        return BackendAnswer.Of(new { progress = player.Progress, username = player.Name });
    }
}
