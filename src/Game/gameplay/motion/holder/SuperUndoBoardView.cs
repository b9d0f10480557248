using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>The places of the Super Undo row, in front of the holder.</summary>
public sealed class SuperUndoBoardView : Component
{
    public const float PlaceY = -5f;

    public float YLowerLimit { get; init; } = -4.45f;

    public float YUpperLimit { get; init; } = -4.55f;

    public Vector3 GetPosition(int place) => StackView.PositionInRow(place, PlaceY) + Transform.Position;
}
