namespace Modules.Infrastructure;

/// <summary>Close the in-level settings panel.</summary>
public sealed class ForceCloseInLevelSettingsSignal : Signal;

/// <summary>Show the booster buttons.</summary>
public sealed class ShowBoosterButtons : Signal;

/// <summary>Show them after the quit delay.</summary>
public sealed class ShowBoosterButtonsWithQuitDelay : Signal;

/// <summary>Hide them with the quit delay.</summary>
public sealed class HideBoosterButtonsWithQuitDelay : Signal;

/// <summary>Hide them.</summary>
public sealed class HideBoosterButtons : Signal;

/// <summary>Hide them at once.</summary>
public sealed class HideBoosterButtonsImmediately : Signal;

/// <summary>Hide the level title at once.</summary>
public sealed class HideLevelTextImmediately : Signal;

/// <summary>Show the level title again after the pause pop-up.</summary>
public sealed class ShowLevelTextQuit : Signal;

/// <summary>Hide the level title for the pause pop-up.</summary>
public sealed class HideLevelTextQuit : Signal;

/// <summary>Hide the level title for the stuck pop-up.</summary>
public sealed class HideLevelTextStuck : Signal;

/// <summary>Show the level title again after the stuck pop-up.</summary>
public sealed class ShowLevelTextStuck : Signal;

/// <summary>Draw the in-level coin counter above pop-ups.</summary>
public sealed class EnableCoinCurrencySortOrderPrioritySignal : Signal;

/// <summary>Restore its normal drawing order.</summary>
public sealed class DisableCoinCurrencySortOrderPrioritySignal : Signal;
