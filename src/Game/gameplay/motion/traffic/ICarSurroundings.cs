using System.Numerics;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>A turn by where the car comes from and where it goes.</summary>
public enum SkidMarkSumDirection
{
    UpRight = 0,
    UpLeft = 1,
    DownRight = 2,
    DownLeft = 3,
    RightDown = 4,
    RightUp = 5,
    LeftDown = 6,
    LeftUp = 7,
    Null = 8,
    Straight = 9,
}

/// <summary>What a driving car asks of the ground under it.</summary>
public interface ICarSurroundings
{
    /// <summary>No marks on an elevator's platform.</summary>
    bool IsPositionInElevatorArea(Vector3 worldPosition);

    void PlaySkidMarkLine(Vector3 position, SkidMarkSumDirection direction, float velocity, Quaternion rotation);
}
