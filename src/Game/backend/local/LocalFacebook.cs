using Engine.Content;
using Engine.Hosting;
using Engine.Staging;
using Modules.Infrastructure;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>How signing in goes, for a try: the setting "LocalSignIn" names one.</summary>
public enum LocalSignInOutcome
{
    /// <summary>The player is asked.</summary>
    Panel,

    Succeeds,
    Cancels,
    Fails,
    NeverAnswers,
}

/// <summary>Stands in for the social network: one account that exists only on this machine, with a picture of ours.</summary>
public sealed class LocalFacebook : IFacebook, IBackendPart
{
    private const string Id = "local";
    private const double WorkSeconds = 0.6;

    public bool IsForTesting => true;

    public bool IsInitialized { get; private set; }

    public bool IsLoggedIn { get; private set; }

    public bool IsAsking { get; private set; }

    public string GraphHost => BuiltInBackend.Address.TrimEnd('/');

    public Task Initialize()
    {
        IsInitialized = true;
        return Task.CompletedTask;
    }

    public void SetAdvertiserTracking(bool isEnabled)
    {
        // Nobody follows anybody here.
    }

    public void ActivateApp()
    {
        // And nobody counts.
    }

    public async Task<FacebookAnswer> LogIn(IReadOnlyList<string> permissions)
    {
        var outcome = StandIn.Choice<LocalSignInOutcome>("LocalSignIn");
        if (outcome == LocalSignInOutcome.Panel)
            outcome = await AskPlayer();
        if (outcome == LocalSignInOutcome.Cancels)
            return FacebookAnswer.Cancelled;
        await World.Current.Time.Delay(WorkSeconds);
        switch (outcome)
        {
            case LocalSignInOutcome.Fails:
                return FacebookAnswer.Failed("The network said no.");
            case LocalSignInOutcome.NeverAnswers:
                await new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously).Task;
                break;
        }

        IsLoggedIn = true;
        return FacebookAnswer.Of([]);
    }

    public async Task<FacebookAnswer> Get(string path)
    {
        await World.Current.Time.NextFrame();
        return FacebookAnswer.Of(new JObject { ["id"] = Id, ["first_name"] = "Local player" });
    }

    public void LogOut() => IsLoggedIn = false;

    public void AddTo(BuiltInBackend backend) =>
        backend.Get($"{GraphHost}/v19.0/{Id}/picture", _ => new BackendAnswer(200, "") { Picture = PictureOf("players/player-guest") });

    /// <summary>The sheet lies in the game's window, so what turns over it for the network must make way.</summary>
    private async Task<LocalSignInOutcome> AskPlayer()
    {
        var sheet = new TestSignInPopUpArguments();
        IsAsking = true;
        SignalBus.Get<StopLoadingAnimationSignal>().Invoke();
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(sheet);
        SignalBus.Get<StartLoadingAnimationSignal>().Invoke();
        IsAsking = false;
        return sheet.Outcome;
    }

    private static byte[] PictureOf(string name)
    {
        var sprite = Art.Get(name);
        byte[] pixels = new byte[sprite.Width * sprite.Height * 4];
        (sprite.Page as ArtPage)?.Read((level, top, width, rows, strip) =>
        {
            if (level > 0)
                return;
            for (int y = Math.Max(top, sprite.Y); y < Math.Min(top + rows, sprite.Y + sprite.Height); y++)
                strip.AsSpan(((y - top) * width + sprite.X) * 4, sprite.Width * 4).CopyTo(pixels.AsSpan((y - sprite.Y) * sprite.Width * 4));
        });
        using var file = new MemoryStream();
        Png.Write(file, new Snapshot(sprite.Width, sprite.Height, pixels));
        return file.ToArray();
    }
}
