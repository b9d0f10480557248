using Modules.Contexts.Application.Backend;

namespace Modules.Infrastructure;

/// <summary>The Facebook sign-in finished with this result.</summary>
public sealed class FacebookOnSignedInSignal : Signal<FacebookLoginResponseModel>;

/// <summary>Signed in or out of Facebook.</summary>
public sealed class FacebookStateChanged : Signal;
