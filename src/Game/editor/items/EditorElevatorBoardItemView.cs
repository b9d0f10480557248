using System.Globalization;
using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

/// <summary>A cell of an elevator: its door below what stands there, and a frame where the elevator ends.</summary>
public sealed class EditorElevatorBoardItemView() : EditorBoardItemView(BoardItemType.Elevator)
{
    private const float FrameWidth = 0.07f;
    private const int FrameColor = 0xFFAA1E;

    /// <summary>Up, right, down, left.</summary>
    private static readonly Vector2[] Sides = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    private readonly List<Image> _sides = [];
    private Image _door = null!;
    private Image _mark = null!;
    private Label _idView = null!;
    private int _id;

    public override void Build()
    {
        _door = Picture("board/lift-door");
        _door.SpriteRenderer.Order = EditorOrder.LiftDoors;
        Object.With(_door);
        for (int side = 0; side < 4; side++)
        {
            var (width, height) = side % 2 == 0 ? (1 + FrameWidth, FrameWidth) : (FrameWidth, 1 + FrameWidth);
            var bar = Sliced("ui/white", width, height).Tinted(FrameColor);
            bar.SpriteRenderer.Order = EditorOrder.LiftFrames;
            _sides.Add(bar);
            var way = Sides[side] / 2;
            Object.Add(new GameObject("Side").At(way.X, way.Y).With(bar));
        }

        _mark = EditorPictures.Dot(0.38f, FrameColor, 0x9C3F12);
        _idView = Text("", new TextLook(0.32f, TextLook.Plain(0xFFFFFF)));
        _mark.With(_idView, 0, 0.03f);
        Object.Add(new GameObject("Mark").At(-0.48f, 0.46f).With(new SortingGroup { Layer = Layers.Flat, Order = EditorOrder.Marks }).With(_mark));
        SetElevatorId(0);
    }

    /// <summary>0 shows none.</summary>
    public void SetElevatorId(int id)
    {
        _id = id;
        _idView.Text = id.ToString(CultureInfo.InvariantCulture);
        _mark.Show(id > 0);
    }

    /// <summary>Pieces of one elevator grow together. Only its upper left cell is numbered.</summary>
    /// <param name="isSame">Asked for the cells beside this one, counted from it.</param>
    public void SetNeighbours(Func<int, int, bool> isSame)
    {
        for (int side = 0; side < _sides.Count; side++)
            _sides[side].Show(!isSame((int)Sides[side].X, (int)Sides[side].Y));
        _mark.Show(_id > 0 && !isSame(-1, 0) && !isSame(0, 1));
    }

    public override void SetRow(int row)
    {
    }
}
