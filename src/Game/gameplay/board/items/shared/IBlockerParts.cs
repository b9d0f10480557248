using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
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

/// <summary>Gives up a car that is not on the board yet when the magnet asks for its colour.</summary>
public interface IMagnetSource : IComponent
{
    MagnetItemPlace MagnetItemPlace { get; }

    /// <summary>Where an elevator's cars come up.</summary>
    Vector3 GetCenterPosition() => default;

    /// <summary>The car belongs to no cell.</summary>
    bool TryGetItem(Cell cell, BasicCarType carType, out IBoardItem? boardItem);
}

/// <summary>Something with cars that are not on the board yet.</summary>
public interface ICarHolder : IComponent
{
    /// <summary>The colour of each car, hidden ones included.</summary>
    IEnumerable<BasicCarType> GetCarTypes();
}
