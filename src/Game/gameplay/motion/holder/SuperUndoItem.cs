using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>What the Super Undo row knows of a car.</summary>
public sealed class SuperUndoItem : IComponent
{
    private BoardItemPositionComponent? _boardItemPositionComponent;
    private int _position;

    public IBoardItem BoardItem { get; private set; } = null!;

    public int InstanceId => BoardItem.InstanceId;

    /// <summary>The car's place on the row; its colliders follow.</summary>
    public int Position
    {
        get => _position;
        set
        {
            _position = value;
            _boardItemPositionComponent?.SetPosition(value);
        }
    }

    public BasicCarType GetCarType() => BoardItem.GetComponent<BasicCarColorComponent>()!.GetCarType();

    public void Initialize(IBoardItem boardItem)
    {
        BoardItem = boardItem;
        _boardItemPositionComponent = boardItem.GetComponent<BoardItemPositionComponent>();
    }
}
