using System.Numerics;
using Modules.Contexts.GamePlay.Motion;

namespace Game.Tests.Gameplay.Traffic;

public sealed class AnimationPathTests
{
    private static readonly BoardItemMoveAnimationConfig Config = new()
    {
        PositionLerpRatioOnRotation = 0.6f,
        PositionLerpRatioOnRotationForMultipleRotation = 0.8f,
        TunnelFrontNodeShiftAmount = 0.2f,
    };

    /// <summary>Steps down, right, left and up from (0, 0), then three nodes that stand for the holder's.</summary>
    [Theory]
    [InlineData("dddd", "0,0 0,-1 0,-2 0,-3 0,-4", "FFFFF")]
    [InlineData("ddrr", "0,0 0,-1 0,-1.6 1,-2 1.6,-2", "FFLFR")]    // cut before the corner
    [InlineData("ddrd", "0,0 0,-1 0,-1.8 0.6,-2 1,-3", "FFLRF")]    // two corners in a row
    [InlineData("urr", "0,0 0,1 1,1 1.6,1", "FRFR")]               // backing out takes the whole corner
    public void Corners(string steps, string places, string turns)
    {
        var path = Build(steps, TargetType.PathProperties);
        Assert.Equal(places, string.Join(' ', Nodes(path, steps.Length + 1).Select(node => $"{node.X:0.##},{node.Y:0.##}")));
        Assert.Equal(turns, string.Concat(Enumerable.Range(0, steps.Length + 1).Select(i => path[i].RelativeDirection.ToString()[0])));
    }

    [Fact]
    public void Leaving_sideways_pulls_out_first_but_the_way_back_does_not()
    {
        var path = Build("rrdd", TargetType.PathProperties, PathActionType.BoardToStack);
        Assert.Equal(0.2f, path[0].ManipulatedPosition.X, 0.0001);
        path.CopyStored();
        Assert.Equal(Vector3.Zero, path[path.Count - 1].ManipulatedPosition);
    }

    [Fact]
    public void Moves_inside_the_holder_keep_the_way_back()
    {
        var path = Build("dddd", TargetType.PathProperties);
        path.Build([new Node(new Vector3(9, 9, 0), TargetType.StackItemsRelocationRoad)], new MovementId(), PathActionType.StackRelocation, default);
        path.CopyStored();
        Assert.Equal(8, path.Count);
    }

    [Theory]
    [InlineData("PathProperties PathProperties StackSpaceEnterMovementRoad StackSpaceCrossMovementRoad StackLandingRoad", PathActionType.BoardToStack)]
    [InlineData("PathProperties UndoFinishRoadBoard", PathActionType.BoardToBoardUndo)]
    [InlineData("StackSpaceEnterMovementUndoRoad PathProperties UndoFinishRoadBoard", PathActionType.BoardToBoardUndo)]
    [InlineData("StackLandingUndoRoad StackSpaceCrossMovementRoad StackSpaceEnterMovementUndoRoad UndoFinishRoadBoard", PathActionType.StackToBoardUndo)]
    [InlineData("StackLandingUndoRoad StackLandingUndoRoad StackSpaceCrossMovementRoad StackSpaceEnterMovementUndoRoad", PathActionType.StackToBoardUndo)]
    [InlineData("StackItemsRelocationRoad", PathActionType.StackRelocation)]
    [InlineData("SuperUndoEjectRoad StackLandingRoad", PathActionType.SuperUndoToStack)]
    [InlineData("TunnelSpawnRoad PathProperties StackLandingRoad", PathActionType.TunnelSpawn)]
    [InlineData("StackLandingUndoRoad UndoFinishRoadSuperUndo", PathActionType.UndoOnSuperUndo)]
    [InlineData("PathProperties", PathActionType.Null)]
    public void The_kind_of_a_move(string path, PathActionType expected) =>
        Assert.Equal(expected, PathActionTypes.Of([.. path.Split(' ').Select(name => new Node(default, Enum.Parse<TargetType>(name)))]));

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    [InlineData(-1, 0)]
    [InlineData(0, -1)]
    public void A_heading_turns_the_nose_that_way(float x, float y)
    {
        var way = new Vector3(x, y, 0);
        var nose = Vector3.Transform(Vector3.Normalize(CarHeading.InitialDirection), CarHeading.Toward(way));
        Assert.True(Vector3.Distance(way, nose) < 0.001f, $"{nose}");
    }

    private static AnimationPath Build(string steps, TargetType type, PathActionType action = PathActionType.Null)
    {
        var place = Vector3.Zero;
        List<ITarget> targets = [new Node(place, type)];
        foreach (char step in steps + "ddd")
        {
            place += step switch
            {
                'd' => -Vector3.UnitY,
                'u' => Vector3.UnitY,
                'r' => Vector3.UnitX,
                _ => -Vector3.UnitX,
            };
            targets.Add(new Node(place, type));
        }

        var path = new AnimationPath(Config);
        path.Build(targets, new MovementId(), action, Vector3.Zero);
        return path;
    }

    private static IEnumerable<Vector3> Nodes(AnimationPath path, int count) =>
        Enumerable.Range(0, count).Select(i => path[i].ManipulatedPosition);

    private sealed class Node(Vector3 place, TargetType type) : ITarget
    {
        public TargetType TargetType => type;

        public Vector3 GetPosition(MovementId movementId) => place;

        public bool TryEnter(MovementId movementId) => true;

        public void OnTargetReached(MovementId movementId)
        {
        }

        public void OnMovementCancelled(MovementId movementId)
        {
        }

        public ITarget Reverse() => this;
    }
}
