using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

public sealed class ElevatorBoardItem() : BoardItem(BoardItemType.Elevator);

/// <summary>Carries the parts of the lift. It lies over one cell of its block.</summary>
public sealed class ElevatorBoardItemView() : PlainBoardItemView(BoardItemType.Elevator);

public sealed class ElevatorBoardItemMono : BoardItemMono
{
    private readonly ElevatorAnimationConfig _config = new();

    public override IBoardItem GetBoardItem()
    {
        var view = new GameObject("Elevator").Add(new ElevatorBoardItemView());
        var elevator = new ElevatorBoardItem { BoardItemView = view };
        var animation = new ElevatorSpawnAnimationComponent(view.Object, _config);
        elevator.AddComponent(animation);
        elevator.AddComponent(new ElevatorItemSpawnerComponent(animation));
        return elevator;
    }
}
