using Modules.Contexts.Application.Inventory;

namespace Modules.Infrastructure;

/// <summary>How a pop-up was closed.</summary>
public class ClosePopUpArguments;

/// <summary>Closes the top pop-up and says how.</summary>
public sealed class ClosePopUpSignalWithArguments : Signal<ClosePopUpArguments>;

/// <summary>Asks for the cameras' settings.</summary>
public sealed class LogCameraInfoSignal : Signal;

/// <summary>Lets only the buttons that claim a daily mission be touched. The game has an <see cref="InputBlock"/> for that.</summary>
public sealed class EnableInputSignalForOnlyDailyMissionAnimationButton : Signal;

/// <summary>Seconds of a frame.</summary>
public sealed class CustomUpdateSignal : Signal<float>;

public sealed class SpinClickedSignal : Signal;

public sealed class AttackChoiceSelectedSignal : Signal<string>;

public sealed class AutoSpinPressedSignal : Signal;

public sealed class NewInputSignal : Signal;

/// <summary>A rewarded ad doubled a won level's coins.</summary>
public sealed class Earned2XCoinFromLevelWinRewardedSignal : Signal;

/// <summary>The end of a timed currency was set directly.</summary>
public sealed class CurrencyDateIsChangedSignal : Signal<CurrencyType, DateTime>;

/// <summary>A level was lost for good.</summary>
public sealed class LevelRealLoseSignal : Signal;

/// <summary>Asks for a sound effect by its number.</summary>
public sealed class PlayRandomSoundEffect : Signal<int>;

/// <summary>Shows the overlay of a running purchase.</summary>
public sealed class StartIAPLoadingAnimationSignal : Signal;

/// <summary>Hides the overlay of a running purchase.</summary>
public sealed class StopIAPLoadingAnimationSignal : Signal;

/// <summary>Shifts the board's cells.</summary>
public sealed class MoveCellGridSignal : Signal;

/// <summary>Switches the walls' look.</summary>
public sealed class ConvertWallNewUI : Signal<bool>;

/// <summary>Play moved on to another board of the level.</summary>
public sealed class OnSplitChangedSignal : Signal<string, int>;

/// <summary>Shows the booster buttons after the level-start delay.</summary>
public sealed class ShowBoosterButtonsWithLevelStartDelay : Signal;

/// <summary>Slides the stuck pop-up down.</summary>
public sealed class MoveDownStuckPopupSignal : Signal;

/// <summary>Shows the level title at level start.</summary>
public sealed class ShowLevelTextInitial : Signal;
