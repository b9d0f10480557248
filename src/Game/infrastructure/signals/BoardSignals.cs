using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Infrastructure;

/// <summary>The player tapped the board cell at this position.</summary>
public sealed class OnBoardIndexClickedSignal : Signal<BoardPosition>;

/// <summary>The player tapped a car in the Super Undo row.</summary>
public sealed class SuperUndoBoardItemClicked : Signal<BoardPosition>;

/// <summary>An undo drove this item back onto the board.</summary>
public sealed class OnUndoUsed : Signal<IBoardItem>;

/// <summary>A player action was recorded in the action history.</summary>
public sealed class OnUserActionSignal : Signal<GameAction>;

/// <summary>A question-mark box opened and revealed its item.</summary>
public sealed class QuestionMarkDisappearedSignal : Signal;

/// <summary>Shifts the board's cells.</summary>
public sealed class MoveCellGridSignal : Signal;

/// <summary>Switch the wall look.</summary>
public sealed class ConvertWallNewUI : Signal<bool>;

/// <summary>Make the boosters unusable.</summary>
public sealed class DisableBoosterUsage : Signal;

/// <summary>Make them usable again.</summary>
public sealed class EnableBoosterUsage : Signal;

/// <summary>Use the Undo booster.</summary>
public sealed class UndoBoosterSignal : Signal;

/// <summary>Use the Super Undo booster.</summary>
public sealed class SuperUndoBoosterSignal : Signal;

/// <summary>Use the Magnet booster.</summary>
public sealed class MagnetBoosterSignal : Signal;

/// <summary>Use the Shuffle booster.</summary>
public sealed class ShuffleBoosterSignal : Signal;
