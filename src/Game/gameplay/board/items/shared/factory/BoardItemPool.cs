using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>What every factory of board items needs.</summary>
/// <param name="Root">The object below which all items stand.</param>
public sealed record BoardItemFactoryServices(GameObject Root, InstanceIdProvider InstanceIdProvider, IDestroySystem DestroySystem);

internal sealed class BoardItemGenerator(int id, BoardItemMono template, BoardItemFactoryServices services) : IGenerator<IBoardItem>
{
    public IBoardItem Generate()
    {
        var item = template.GetBoardItem();
        var view = item.BoardItemView!;
        item.Id = id;
        if (item is BoardItem own)
            own.DestroySystem = services.DestroySystem;
        view.Transform.Position = BoardItemPool.FarPosition;
        view.Object.SetActive(false);
        services.Root.Add(view.Object);
        item.AddComponent(new BoardItemInteractionComponent(view));
        item.AddComponent(new BasicTransform(view.Transform));
        return item;
    }
}

/// <summary>All items of one template. Nothing on the board is ever thrown away: who leaves it waits here, far outside the view.</summary>
internal sealed class BoardItemPool(int id, BoardItemMono template, BoardItemFactoryServices services, int initialSize = 0)
{
    public static readonly Vector3 FarPosition = new(10000, 10000, 0);

    private readonly Pool<IBoardItem> _pool = new(new BoardItemGenerator(id, template, services), initialSize);

    /// <summary>A fresh item: new number, normal size, asleep.</summary>
    public IBoardItem Get()
    {
        var item = _pool.Get();
        item.InstanceId = services.InstanceIdProvider.GetNextInstanceId();
        item.OnRecycleEndEvent += Return;
        item.BoardItemView!.Object.SetActive(true);
        item.BoardItemView.Transform.LocalScale = Vector3.One;
        item.Initialize();
        return item;
    }

    private void Return(IBoardItem item)
    {
        item.OnRecycleEndEvent -= Return;
        item.GetComponent<ITransform>()!.Position = FarPosition;
        item.BoardItemView!.Object.SetActive(false);
        _pool.Return(item);
    }
}
