using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Draw items of this kind.</summary>
public sealed class DrawBoardItemInputSignal : Signal<int>;

/// <summary>Draw cars of this colour.</summary>
public sealed class DrawBasicCarInputSignal : Signal<BasicCarType>;

/// <summary>Draw walls.</summary>
public sealed class DrawWallInputSignal : Signal;

/// <summary>Draw question-mark boxes.</summary>
public sealed class DrawQuestionMarkInputSignal : Signal;

/// <summary>Draw tunnels.</summary>
public sealed class DrawTunnelInputSignal : Signal;

/// <summary>Draw crossroads.</summary>
public sealed class DrawCrossroadInputSignal : Signal;

/// <summary>Draw the cells of a new elevator.</summary>
public sealed class DrawElevatorInputSignal : Signal;

/// <summary>Take things off the board.</summary>
public sealed class RemoveBoardItemInputSignal : Signal;

/// <summary>Show what tunnels and crossroads hold.</summary>
public sealed class OpenDetailsInputSignal : Signal;

/// <summary>Show the layers of elevators.</summary>
public sealed class OpenDetailsOverBoardItemInputSignal : Signal;

/// <summary>Show the next or the previous layer of the open elevator.</summary>
public sealed class ElevatorLayerSelectSignal : Signal<ElevatorLayerDirection>;

/// <summary>A colour was picked on the palette.</summary>
public sealed class ColorIsChangedSignal : Signal<ColorAndColorId>;

/// <summary>Another board is drawn on from now on.</summary>
public sealed class LevelReloadedSignal : Signal;

/// <summary>Cars on the board by colour.</summary>
public sealed class UpdateCarAmountsSignal : Signal<Dictionary<BasicCarType, int>>;

/// <summary>All cars on the board.</summary>
public sealed class TotalBoardItemChangedSignal : Signal<int>;

/// <summary>Something to tell the author.</summary>
public sealed class InformTextSignal : Signal<string>;

/// <summary>How often each colour of the palette is used.</summary>
public sealed class SetColorUsageAmountSignal : Signal<Dictionary<ColorId, int>>;

/// <summary>The tool in hand is another one, by whatever way. The colour counts for cars.</summary>
public sealed class ToolChangedSignal : Signal<EditorInputType, BasicCarType>;

/// <summary>Another picture to draw after.</summary>
public sealed class BackgroundChangedSignal : Signal<string>;

/// <summary>What an item holds is shown now.</summary>
public sealed class DetailsOpenedSignal : Signal;

/// <summary>The level has another name, or was changed or saved.</summary>
public sealed class EditedLevelChangedSignal : Signal;
