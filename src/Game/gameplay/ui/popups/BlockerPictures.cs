using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>Each kind of blocker as it stands on the board, and what to know about it.</summary>
internal static class BlockerPictures
{
    private const int Columns = 5;
    private const int Rows = 3;

    /// <summary>Places are counted in cells from the middle one.</summary>
    private const float Cell = ContentWidth / Columns;

    public static (string Name, Image Picture, string Description) Of(BoardItemType type) => type switch
    {
        BoardItemType.Tunnel => ("Tunnel",
            Ground().Put("board/tunnel", 1.25f, 0, 0.95f).Put("car/car-blue", 0.9f, 0, 0).Put("car/car-yellow", 0.9f, 0, -1),
            "Cars wait inside.\nDrive one off, the next comes out."),
        BoardItemType.Elevator => ("Lift",
            Ground().With(Tiles("board/lift-door", 2, 2)).With(Sliced("board/lift-frame", 2.24f * Cell, 2.24f * Cell))
                .Put("car/car-red", 0.9f, -0.5f, 0.5f).Put("car/car-yellow", 0.9f, 0.5f, -0.5f),
            "Empty the platform\nand it brings up more cars."),
        BoardItemType.TunnelCurtain => ("Curtain",
            Ground().Put("board/curtain-red", 1, 1, 0).Put("board/curtain-red", 1, 1, -1).Put("board/tunnel", 1.25f, 1, 0.95f)
                .Put("board/curtain-lock-red", 0.6f, 1, -0.5f).Put("car/car-green", 0.9f, -1, 0).Put("icons/key-red", 0.6f, -0.65f, 0.3f),
            "A car carries the key.\nDrive it off to open the curtain."),
        BoardItemType.Crossroad => ("Crossroad",
            Ground().Put("board/crossroad", 3, -1, 0).Put("car/car-orange", 0.85f, -1.5f, 0.05f, 90).Put("car/car-pink", 0.9f, 1, 0)
                .Put("car/car-green", 0.9f, 0, -1),
            "Cars wait on this road.\nThey come when the way is free."),
        _ => ("Question box",
            Ground().Put(QuestionMarkBoardItemView.Picture, 0.95f, -1, 0).Put("icons/arrow", 0.5f, 0, 0, -90).Put("car/car-purple", 0.9f, 1, 0),
            "Tap a car next to the box.\nWhen it leaves, the box opens."),
    };

    private static Image Ground() => Tiled("board/ground-tile", ContentWidth, Rows * Cell).With(Tiles("board/ground-tile", Columns, Rows));

    /// <summary>Tiles are drawn one unit wide, so these lie larger on what carries them.</summary>
    private static Image Tiles(string sprite, int columns, int rows)
    {
        var tiles = Tiled(sprite, columns, rows);
        tiles.Object.Scaled(Cell);
        return tiles;
    }

    private static Image Put(this Image ground, string sprite, float size, float x, float y, float angle = 0)
    {
        var piece = Icon(sprite, size * Cell);
        piece.Transform.LocalEulerAngles = new Vector3(0, 0, angle);
        return ground.With(piece, x * Cell, y * Cell);
    }
}
