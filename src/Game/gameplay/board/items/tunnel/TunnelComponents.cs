using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Which way the tunnel's mouth looks, as a step on the board.</summary>
public sealed class TunnelDirectionComponent(TunnelBoardItemView view) : IComponent
{
    private BoardPosition _direction;

    public void SetDirection(BoardPosition direction)
    {
        _direction = direction;
        view.SetDirection(direction);
    }

    public BoardPosition GetDirection() => _direction;
}

public sealed class TunnelDoorAnimationComponent(TunnelBoardItemView view) : IComponent
{
    public void PlayOpenTunnelAnimation() => view.OpenTunnel();

    public void PlayCloseTunnelAnimation(Transform last) => view.CloseTunnel(last);
}

/// <summary>Gives a car of the tunnel's queue to the magnet.</summary>
public sealed class TunnelMagnetComponent(TunnelBoardItemSpawnerComponent tunnel) : IMagnetSource
{
    public MagnetItemPlace MagnetItemPlace => MagnetItemPlace.Tunnel;

    public bool TryGetItem(Cell cell, BasicCarType carType, out IBoardItem? boardItem)
    {
        int index = tunnel.GetCarTypes().ToList().IndexOf(carType);
        boardItem = index >= 0 ? tunnel.SpawnItemIndexOf(cell, index) : null;
        return boardItem is not null;
    }
}
