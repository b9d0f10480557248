using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Which side the street comes from: that of the board's edge where the crossroad stands.</summary>
public sealed class CrossroadDirectionComponent(CrossroadBoardItemView view) : IComponent
{
    public void SetDirection(BoardPosition position) => view.SetDirection(position.x == 0 ? CrossroadDirection.Left : CrossroadDirection.Right);

    public CrossroadDirection GetDirection() => view.CrossroadDirection;
}

/// <summary>Gives a car of the street to the magnet.</summary>
public sealed class CrossroadMagnetComponent(CrossroadBoardItemSpawnerComponent crossroad) : IMagnetSource
{
    public MagnetItemPlace MagnetItemPlace => MagnetItemPlace.Crossroad;

    public bool TryGetItem(Cell cell, BasicCarType carType, out IBoardItem? boardItem) => crossroad.TryGetItem(cell, carType, out boardItem);
}
