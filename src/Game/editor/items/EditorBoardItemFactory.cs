using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Hands out the items of drawn boards. Whatever is destroyed comes back here.</summary>
/// <param name="root">All items stand below it, used or not.</param>
public sealed class EditorBoardItemFactory(GameObject root, EditorElevatorIdProvider elevatorIds) : IInitializable
{
    private readonly Dictionary<BoardItemType, BoardItemPool> _pools = [];

    public void Initialize()
    {
        if (_pools.Count > 0)
            return;
        var services = new BoardItemFactoryServices(root, new InstanceIdProvider(), new EditorDestroySystem());
        Add<EditorBasicCarBoardItem, EditorBasicCarView>(view => new EditorBasicCarComponent(view));
        Add<EditorWallBoardItem, EditorWallBoardItemView>(_ => new EditorKeptItemComponent(new WallBoardItemModel()));
        Add<EditorQuestionMarkBoardItem, EditorQuestionMarkBoardItemView>(view => new EditorQuestionMarkComponent(view));
        Add<EditorTunnelBoardItem, EditorTunnelBoardItemView>(view => new EditorTunnelComponent(view));
        Add<EditorCrossroadBoardItem, EditorCrossroadBoardItemView>(view => new EditorCrossroadComponent(view));
        Add<EditorElevatorBoardItem, EditorElevatorBoardItemView>(view => new EditorElevatorComponent(view));
        Add<EditorBarrierBoardItem, EditorBarrierBoardItemView>(_ => new EditorKeptItemComponent(new BarrierBoardItemModel()));

        void Add<TItem, TView>(Func<TView, IComponent> createComponent)
            where TItem : EditorBoardItem, new()
            where TView : EditorBoardItemView, new()
        {
            int id = new TItem().Id;
            var template = new EditorBoardItemMono(() => Create(new TItem(), new TView(), createComponent));
            _pools.Add((BoardItemType)id, new BoardItemPool(id, template, services));
        }
    }

    public EditorBoardItem Get(BoardItemType boardItemId) => (EditorBoardItem)_pools[boardItemId].Get();

    public T? GetBoardItem<T>(BoardItemType id)
        where T : EditorBoardItem => Get(id) as T;

    public EditorBoardItem GetBasicCar(BasicCarType basicCarType)
    {
        var car = Get(BoardItemType.BasicCar);
        car.GetComponent<EditorBasicCarComponent>()!.SetBoardItemType(basicCarType);
        return car;
    }

    public EditorBoardItem GetWall() => Get(BoardItemType.Wall);

    public EditorBoardItem GetQuestionMark() => Get(BoardItemType.QuestionMark);

    public EditorBoardItem GetTunnel() => Get(BoardItemType.Tunnel);

    public EditorBoardItem GetCrossroad() => Get(BoardItemType.Crossroad);

    /// <summary>The first piece of a new elevator.</summary>
    public EditorBoardItem GetElevator()
    {
        var piece = Get(BoardItemType.Elevator);
        new EditorElevatorLogicComponent(elevatorIds.GetNextId()).AddExtension(piece.GetComponent<EditorElevatorComponent>()!);
        return piece;
    }

    /// <summary>One more piece of the same elevator.</summary>
    public EditorBoardItem GetElevatorAsExtension(EditorElevatorComponent editorElevatorComponent)
    {
        var piece = Get(BoardItemType.Elevator);
        editorElevatorComponent.LogicComponent!.AddExtension(piece.GetComponent<EditorElevatorComponent>()!);
        return piece;
    }

    /// <summary>Only marks a cell; it belongs to no elevator.</summary>
    public EditorBoardItem GetEmptyElevator()
    {
        var piece = Get(BoardItemType.Elevator);
        piece.GetComponent<EditorElevatorComponent>()!.DisableIdInView();
        return piece;
    }

    public void Return(IBoardItem boardItem) => boardItem.Destroy();

    private static EditorBoardItem Create<TView>(EditorBoardItem item, TView view, Func<TView, IComponent> createComponent)
        where TView : EditorBoardItemView
    {
        new GameObject(item.GetType().Name).Add(view);
        view.Build();
        item.BoardItemView = view;
        item.AddComponent(createComponent(view));
        return item;
    }
}
