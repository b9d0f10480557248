using System.Diagnostics.CodeAnalysis;
using Engine.Time;
using Modules.Contexts.Application.Startup;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Backend;

public enum FacebookLoginResultPopupKind
{
    Success = 0,
    Fail = 1,
    Cancel = 2,
    Disconnect = 3,

    /// <summary>Signed in, but what the account has reached elsewhere couldn't be fetched.</summary>
    NotSynced = 4,
}

public sealed class FacebookLoginResultPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public FacebookLoginResultPopupArguments(FacebookLoginResultPopupKind kind) => (Name, Kind) = (nameof(FacebookLoginResultPopup), kind);

    public FacebookLoginResultPopupKind Kind { get; }
}

/// <summary>How the sign-in or sign-out went. After a success the game begins anew, with what the account has reached.</summary>
public sealed class FacebookLoginResultPopup(FacebookLoginHandler handler) : PopUp<FacebookLoginResultPopupArguments>
{
    private const string Continue = "Continue";
    private const string TryAgain = "Try Again";

    protected override UIElement Build()
    {
        var (header, description, function) = Arguments.Kind switch
        {
            FacebookLoginResultPopupKind.Success => ("Successful!", "Signed in with Facebook!", Continue),
            FacebookLoginResultPopupKind.Cancel => ("Cancelled!", "Facebook sign in cancelled!", TryAgain),
            FacebookLoginResultPopupKind.Disconnect => ("Disconnected!", "Signed out from Facebook!", Continue),
            FacebookLoginResultPopupKind.NotSynced => ("Not synced!", "Signed in, but your progress\nwasn't synchronised.", TryAgain),
            _ => ("Fail!", "Facebook sign in failed!", TryAgain),
        };
        bool isSuccess = Arguments.Kind == FacebookLoginResultPopupKind.Success;
        return Panel(header,
            Stage(HeroCar(isSuccess ? "green" : "blue", isSuccess ? 4.4f : 3.8f, isAsleep: !isSuccess)),
            Text(description),
            MainButton(function, function == TryAgain ? SignInAgain : End)).WithClose(End);
    }

    private void End()
    {
        if (Arguments.Kind == FacebookLoginResultPopupKind.Success)
            CommandExecutor.QueueCommand(new RestartGameCommand());
        Close(); // the restart would do it, but waits for what greets at home
    }

    private void SignInAgain()
    {
        Close();
        handler.SignIn().Forget();
    }
}

/// <summary>The social network takes its time: nobody has to wait for it.</summary>
public sealed class FacebookWaitingPopup : PopUp
{
    protected override UIElement Build() => Panel("Signing in", Room(1, 0.2f), Wheel(2), Text("Waiting for an answer."), QuietButton("Cancel", Close));
}

public sealed class FacebookSignOutPopup(FacebookLoginHandler handler) : PopUp
{
    protected override UIElement Build() =>
        Panel("Sign out?", Stage(HeroCar("turquoise", 3.8f, isAsleep: true)), Text("Your progress stays here."),
            MainButton("Sign out", () => SignOut().Forget()))
            .WithClose(Close);

    private async Task SignOut()
    {
        await handler.SignOut();
        Close();
    }
}
