using Modules.Contexts.Application.Backend;
using Modules.Contexts.Home.Pages;

namespace Modules.Infrastructure;

/// <summary>Move the home page menu to this page, animated.</summary>
public sealed class SwipeScreenToIndexSignal : Signal<PageType>;

/// <summary>Move to this page without animation.</summary>
public sealed class SwipeScreenToIndexImmediatelySignal : Signal<PageType>;

/// <summary>A bottom-bar tab was tapped.</summary>
public sealed class SwipeScreenToIndexNavigationSignal : Signal<PageType>;

/// <summary>Jumps to the home page, coming back from a level.</summary>
public sealed class SwipeHomeImmediatelySignal : Signal;

/// <summary>The page menu arrived at a page.</summary>
public sealed class OnSwipeScreenToIndexSignal : Signal<PageType>;

/// <summary>A home feature button appeared or vanished; re-arrange the visible ones.</summary>
public sealed class LobbyButtonStateChangedSignal : Signal;

/// <summary>The Facebook sign-in finished with this result.</summary>
public sealed class FacebookOnSignedInSignal : Signal<FacebookLoginResponseModel>;

/// <summary>Signed in or out of Facebook.</summary>
public sealed class FacebookStateChanged : Signal;

/// <summary>The player's name or picture changed.</summary>
public sealed class ProfileInfoUpdated : Signal;

/// <summary>The profile pop-up opened.</summary>
public sealed class ProfilePopUpOpenedSignal : Signal;

/// <summary>The profile pop-up is closing.</summary>
public sealed class ProfilePopUpClosingSignal : Signal;

/// <summary>The edit-profile button was tapped.</summary>
public sealed class ClickedEditProfilePopupButtonSignal : Signal;
