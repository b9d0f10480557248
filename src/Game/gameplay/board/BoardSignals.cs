namespace Modules.Infrastructure;

/// <summary>The player tapped the board cell at this position.</summary>
public sealed class OnBoardIndexClickedSignal : Signal<BoardPosition>;

/// <summary>A question-mark box opened and revealed its item.</summary>
public sealed class QuestionMarkDisappearedSignal : Signal;

/// <summary>A selection mode started.</summary>
public sealed class BottleSelectionStartedSignal : Signal;

/// <summary>That selection mode ended.</summary>
public sealed class BottleSelectionCompletedSignal : Signal;
