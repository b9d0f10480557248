using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A car that may carry a key for a curtain.</summary>
public interface IKeyCarrier : IComponent
{
    /// <summary>Does nothing without a key.</summary>
    void CollectKey();
}

/// <summary>A box that breaks when a cell beside it is emptied.</summary>
public interface IBreakableBox : IComponent
{
    /// <summary>Puts the hidden car into the box's cell.</summary>
    void DisappearQuestionMarkAndAddNewItemToCell(Cell cell);
}

/// <summary>A tunnel and its queue.</summary>
public interface ITunnelMouth : IComponent
{
    Direction Facing { get; }

    int GetCarCountInside();
}

/// <summary>Something with cars that are not on the board yet.</summary>
public interface ICarHolder : IComponent
{
    /// <summary>The colour of each car, hidden ones included.</summary>
    IEnumerable<BasicCarType> GetCarTypes();
}
