using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Infrastructure;

/// <summary>The player tapped a car in the Super Undo row.</summary>
public sealed class SuperUndoBoardItemClicked : Signal<BoardPosition>;

/// <summary>An undo drove this item back onto the board.</summary>
public sealed class OnUndoUsed : Signal<IBoardItem>;

/// <summary>A player action was recorded in the action history.</summary>
public sealed class OnUserActionSignal : Signal<GameAction>;
