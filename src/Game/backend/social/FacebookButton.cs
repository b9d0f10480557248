using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>Signs in, or out again, and says which of them.</summary>
public sealed class FacebookButton : Component
{
    private const string TestNotice = "Test sign-in: no real account";

    private readonly Button _button;
    private readonly bool _signsOut;
    private readonly Action? _signingIn;

    private FacebookButton(float width, bool signsOut, Action? signingIn)
    {
        (_signsOut, _signingIn) = (signsOut, signingIn);
        _button = Kit.QuietButton("Sign In", Click, width);
        _button.Object.Add(this);
    }

    private static bool IsSignedIn => ContextsContainer.Get<IPlayerService>().IsSignedInToFacebook();

    /// <param name="width">0: as wide as others.</param>
    /// <param name="signsOut">Otherwise it only tells that the player is signed in.</param>
    /// <param name="signingIn">Before the player is asked.</param>
    public static UIElement Create(float width = 0, bool signsOut = true, Action? signingIn = null)
    {
        var button = new FacebookButton(width, signsOut, signingIn)._button;
        return ContextsContainer.Get<FacebookLoginService>().IsForTesting ? Kit.Column(0.12f, button, Kit.Note(TestNotice)) : button;
    }

    protected override void OnCreated()
    {
        SignalBus.Get<FacebookStateChanged>().Subscribe(UpdateText);
        UpdateText();
    }

    private void Click()
    {
        if (IsSignedIn)
            SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(FacebookSignOutPopup) });
        else
        {
            _signingIn?.Invoke();
            ContextsContainer.Get<FacebookLoginHandler>().SignIn().Forget();
        }
    }

    private void UpdateText()
    {
        bool isSignedIn = IsSignedIn;
        var look = _button.Look();
        look.Text = !isSignedIn ? "Sign In" : _signsOut ? "Sign Out" : "Connected";
        look.IsOff = isSignedIn && !_signsOut;
    }
}
