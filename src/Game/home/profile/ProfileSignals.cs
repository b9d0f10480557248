namespace Modules.Infrastructure;

/// <summary>The player's name or picture changed.</summary>
public sealed class ProfileInfoUpdated : Signal;

/// <summary>The profile pop-up opened.</summary>
public sealed class ProfilePopUpOpenedSignal : Signal;

/// <summary>The profile pop-up is closing.</summary>
public sealed class ProfilePopUpClosingSignal : Signal;

/// <summary>The edit-profile button was tapped.</summary>
public sealed class ClickedEditProfilePopupButtonSignal : Signal;
