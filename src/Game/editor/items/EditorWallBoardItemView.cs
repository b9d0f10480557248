using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.LevelEditor;

/// <summary>A cell of hedge. It is drawn in four quarters that know their neighbours, so that cells grow together.</summary>
public sealed class EditorWallBoardItemView() : EditorBoardItemView(BoardItemType.Wall)
{
    private const float ShadowAlpha = 0.35f;
    private const int OrdersOfGroup = 20;
    private const int GhostOrder = EditorOrder.Marks + 100;

    /// <summary>From below; one after another over the whole board, or a cell's shadow would lie on its neighbour's leaves.</summary>
    private static readonly string[] Groups = ["shadow", "stone-side", "stone", "leaf-side", "leaf-rim", "leaf"];

    /// <summary>Upper left, upper right, lower right, lower left: each is the one before, turned by a quarter.</summary>
    private static readonly Vector2[] Corners = [new(-1, 1), new(1, 1), new(1, -1), new(-1, -1)];

    private readonly List<SpriteRenderer> _pieces = [];

    public override void Build()
    {
        foreach (string group in Groups)
            for (int corner = 0; corner < Corners.Length; corner++)
            {
                var piece = new SpriteRenderer { Layer = Layers.Flat };
                if (group == "shadow")
                    piece.Alpha = ShadowAlpha;
                _pieces.Add(piece);
                Object.Add(new GameObject(group).With(piece));
            }

        SetNeighbours(static (_, _) => false);
    }

    /// <param name="isWall">Asked for the eight cells around this one, counted from it.</param>
    public void SetNeighbours(Func<int, int, bool> isWall)
    {
        for (int corner = 0; corner < Corners.Length; corner++)
        {
            var (x, y) = ((int)Corners[corner].X, (int)Corners[corner].Y);
            bool beside = isWall(x, 0), above = isWall(0, y);
            // In the drawing's own turn: the side that lies on top, and the one on the left.
            var (top, left) = corner % 2 == 0 ? (above, beside) : (beside, above);
            string shape = (top, left) switch { (false, false) => "convex", (true, true) => isWall(x, y) ? "full" : "concave", _ => "edge" };
            int turn = corner + (shape == "edge" && top ? 3 : 0);
            for (int group = 0; group < Groups.Length; group++)
                Show(_pieces[group * Corners.Length + corner], Art.Get($"board/wall-{shape}/{Groups[group]}"), Corners[corner] / 4, turn);
        }
    }

    public override void SetRow(int row)
    {
        for (int i = 0; i < _pieces.Count; i++)
        {
            int group = i / Corners.Length;
            _pieces[i].Order = row == EditorOrder.GhostRow ? GhostOrder + group : EditorOrder.Of(EditorOrder.Walls + group * OrdersOfGroup, row);
        }
    }

    private static void Show(SpriteRenderer piece, Sprite sprite, Vector2 place, int turn)
    {
        piece.Sprite = sprite;
        piece.Transform.LocalPosition = new Vector3(place + sprite.Lift, 0);
        piece.Transform.LocalEulerAngles = new Vector3(0, 0, -90 * turn);
    }
}
