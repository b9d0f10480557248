using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A gate that never opens: an obstacle, and nothing more.</summary>
public sealed class BarrierBoardItemView() : PlainBoardItemView(BoardItemType.Barrier);

/// <summary>Would count the cars that a barrier waits for.</summary>
public sealed class BarrierCarCounterComponent(BarrierBoardItemView view) : IComponent
{
    public BarrierBoardItemView View => view;
}

public sealed class BarrierBoardItemMono : BoardItemMono
{
    public override IBoardItem GetBoardItem()
    {
        var view = new BarrierBoardItemView();
        new GameObject("Barrier").With(view).With(new SpriteRenderer { Sprite = Art.Get("board/barrier"), Layer = Layers.Board });
        var barrier = new BarrierBoardItem { BoardItemView = view };
        barrier.AddComponent(new BarrierCarCounterComponent(view));
        return barrier;
    }
}
