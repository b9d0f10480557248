namespace Modules.Contexts.Application.Backend;

/// <summary>Makes signing in possible. Without it every try fails, and the game does without.</summary>
public sealed class InitializeFacebookCommand(IFacebook facebook)
{
    public async Task Execute(FacebookLoginService facebookLoginService)
    {
        if (!facebook.IsInitialized)
            await facebook.Initialize();
        if (!facebook.IsInitialized)
            return;
        facebook.SetAdvertiserTracking(true);
        facebook.ActivateApp();
        facebookLoginService.OnFacebookInitialized();
    }
}
