using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

public sealed partial class BasicCarBoardItemView
{
    private const float HalfWidth = 0.38f;
    private const float HalfLength = 0.45f;

    /// <summary>Root of all that is drawn.</summary>
    public Transform VisualRootTransform { get; private init; } = null!;

    public Transform LeftPivot { get; private init; } = null!;

    public Transform RightPivot { get; private init; } = null!;

    public Transform FrontPivot { get; private init; } = null!;

    public Transform BackScalePivot { get; private init; } = null!;

    /// <summary>Leans at the start of a drive.</summary>
    public Transform BodyParent { get; private init; } = null!;

    /// <summary>Tilts in corners and shakes. Everything that stands up from the ground hangs here.</summary>
    public Transform BodyTransform { get; private init; } = null!;

    /// <summary>Builds a car that faces the holder. A pivot at each side lets the body stretch away from that side.</summary>
    public static BasicCarBoardItemView Create(BasicCarType basicCarType, GamePlayItemColliderProvider colliders)
    {
        var body = new GameObject("Body");
        var bodyParent = new GameObject("BodyParent").At(0, -HalfLength).Add(body);
        var back = new GameObject("BackPivot").At(0, 2 * HalfLength).Add(bodyParent);
        var front = new GameObject("FrontPivot").At(-HalfWidth, -HalfLength).Add(back);
        var right = new GameObject("RightPivot").At(2 * HalfWidth, 0).Add(front);
        var left = new GameObject("LeftPivot").At(-HalfWidth, 0).Add(right);
        var visualRoot = new GameObject("Visuals").Add(left);

        // The first box is flat, or it would cover the face of the car behind. The second one reaches into the gaps between cars: a tap
        // beside a car still means it.
        var box = new BoxCollider { Size = new Vector3(0.9f, 0.96f, 0.2f), Center = new Vector3(0, 0, -0.1f) };
        var secondaryBox = new BoxCollider { Size = new Vector3(1.2f, 1.3f, 0.7f), Center = new Vector3(0, 0, -0.35f) };
        var view = new BasicCarBoardItemView(basicCarType)
        {
            VisualRootTransform = visualRoot.Transform,
            LeftPivot = left.Transform,
            RightPivot = right.Transform,
            FrontPivot = front.Transform,
            BackScalePivot = back.Transform,
            BodyParent = bodyParent.Transform,
            BodyTransform = body.Transform,
            BoardItemCollider = new BoardItemCollider(colliders, new SpecialBoxCollider(box, secondaryBox)),
        };
        new GameObject($"{basicCarType} car").With(view).With(box).With(secondaryBox).Add(visualRoot);
        return view;
    }
}
