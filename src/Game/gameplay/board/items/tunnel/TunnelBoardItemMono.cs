using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

public sealed class TunnelBoardItem() : BoardItem(BoardItemType.Tunnel);

public sealed class TunnelBoardItemMono(CurtainPool curtains, BoardItemVisualConfig visuals, BoardItemStrategyPool strategies) : BoardItemMono
{
    private readonly TunnelAnimationsConfig _config = new();
    private readonly CurtainConfig _curtainConfig = new();

    public override IBoardItem GetBoardItem()
    {
        var view = TunnelBoardItemView.Create(_config, CurtainView.New(curtains, _curtainConfig));
        var tunnel = new TunnelBoardItem { BoardItemView = view };
        var door = new TunnelDoorAnimationComponent(view);
        var spawner = new TunnelBoardItemSpawnerComponent(view, door);
        tunnel.AddComponent(new TunnelDirectionComponent(view));
        tunnel.AddComponent(door);
        tunnel.AddComponent(spawner);
        tunnel.AddComponent(new TunnelMagnetComponent(spawner));
        tunnel.AddComponent(new TunnelCurtainComponent(view.CurtainView, visuals));
        tunnel.AddComponent(new BoardItemVisualComponent(visuals, strategies) { DownCenterPivot = view.DownCenterPivot });
        return tunnel;
    }
}
