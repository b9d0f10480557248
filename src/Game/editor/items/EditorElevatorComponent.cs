using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>One piece of an elevator. All of them share one <see cref="EditorElevatorLogicComponent"/>.</summary>
public sealed class EditorElevatorComponent(EditorElevatorBoardItemView view) : IComponent
{
    public IBoardItem BoardItem { get; private set; } = null!;

    /// <summary>Only once it is placed; the piece under the pointer has none.</summary>
    public BoardPosition BoardPosition { get; private set; }

    public bool IsPositionValid { get; private set; }

    public int Id { get; private set; }

    /// <summary>None for the marks of the details grid.</summary>
    public EditorElevatorLogicComponent? LogicComponent { get; set; }

    /// <summary>The first of the elevator's pieces on the board: the level file tells of the elevator in its cell.</summary>
    public bool IsHead => LogicComponent?.Head == this;

    public void Initialize(IBoardItem boardItem) => (BoardItem, IsPositionValid, LogicComponent) = (boardItem, false, null);

    public void Place(BoardPosition position) => (BoardPosition, IsPositionValid) = (position, true);

    public void OnElevatorIdChanged(int id)
    {
        Id = id;
        view.SetElevatorId(id);
    }

    public void DisableIdInView() => view.SetElevatorId(0);

    public void Dispose()
    {
        var elevator = LogicComponent;
        LogicComponent = null;
        elevator?.RemoveExtension(this);
    }
}
