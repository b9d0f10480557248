using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

public enum CrossroadDirection
{
    None = 0,
    Left = 3,
    Right = 4,
}

/// <summary>The end of a side street with its counter. The street itself is painted into the board's ground.</summary>
public sealed class CrossroadBoardItemView(CrossroadAnimationConfig config, ScreenEdgeDetector? screenEdges) : PlainBoardItemView(BoardItemType.Crossroad)
{
    /// <summary>So far from the crossroad's middle the next car waits; at 9:16 all of it is seen.</summary>
    private const float WaitingDistance = 0.74f;

    /// <summary>Half a car's length: nobody sees it come into being.</summary>
    private const float BeyondEdge = 0.6f;

    private const float NearestMouth = 2.6f;

    private readonly InLevelDigitRenderer _count = InLevelDigitRenderer.New(config.Count);

    public CrossroadDirection CrossroadDirection { get; private set; }

    /// <summary>Where the next car waits.</summary>
    public Vector3 CarWaitPoint => Transform.Position + new Vector3(Side * WaitingDistance, 0, 0);

    /// <summary>The street's mouth, out of sight.</summary>
    public Vector3 CarSpawnPoint
    {
        get
        {
            var place = Transform.Position;
            float edge = (Side < 0 ? screenEdges?.GetLeftScreenEdge().X : screenEdges?.GetRightScreenEdge().X) ?? place.X;
            return place with { X = place.X + Side * MathF.Max(NearestMouth, Side * (edge - place.X) + BeyondEdge) };
        }
    }

    /// <summary>Towards the board, in degrees.</summary>
    public float CarRotation => Side * -90;

    /// <summary>A drive's offset on this side.</summary>
    public Vector3 Mirror(Vector3 offset) => offset with { X = -Side * offset.X };

    private int Side => CrossroadDirection == CrossroadDirection.Left ? -1 : 1;

    public static CrossroadBoardItemView Create(CrossroadAnimationConfig config, ScreenEdgeDetector? screenEdges)
    {
        var view = new CrossroadBoardItemView(config, screenEdges);
        new GameObject("Crossroad").With(view).Add(view._count.Object);
        return view;
    }

    public void SetDirection(CrossroadDirection direction)
    {
        CrossroadDirection = direction;
        _count.Transform.LocalPosition = new Vector3(Side * 0.02f, 0.3f, -0.05f);
    }

    public void SetCount(int count) => _count.SetCount(count);
}
