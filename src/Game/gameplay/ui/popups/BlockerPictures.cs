using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>Each kind of blocker as it stands on the board, and what to know about it.</summary>
internal static class BlockerPictures
{
    private const float Cell = 1.7f;

    public static (string Name, Image Picture, string Description) Of(BoardItemType type) => type switch
    {
        BoardItemType.Tunnel => ("Tunnel",
            Ground().With(Piece("board/tunnel", 2.4f), 0, 0.95f).With(Piece("car/car-blue"), 0, -1.25f),
            "Cars wait inside.\nDrive one off, the next comes out."),
        BoardItemType.Elevator => ("Lift",
            Ground().With(Sliced("board/lift-door", 3.4f, 3.4f)).With(Piece("car/car-red"), -0.85f, 0).With(Piece("car/car-yellow"), 0.85f, 0)
                .With(Sliced("board/lift-frame", 3.8f, 3.8f)),
            "Empty the platform\nand it brings up more cars."),
        BoardItemType.TunnelCurtain => ("Curtain",
            Ground().With(Piece("board/curtain-red", 2), 1.3f, 0).With(Piece("board/curtain-lock-red", 1.1f), 1.3f, 0)
                .With(Piece("car/car-green"), -1.5f, 0).With(Piece("icons/key-red", 1), -0.9f, 0.6f),
            "A car carries the key.\nDrive it off to open the curtain."),
        BoardItemType.Crossroad => ("Crossroad",
            Ground().With(Piece("board/crossroad", 6.4f), -0.8f, 0).With(Piece("car/car-orange"), -2.2f, 0.1f),
            "Cars wait on this road.\nThey come when the way is free."),
        _ => ("Question box",
            Ground().With(Piece("board/question-box"), -Cell, 0).With(Piece("car/car-purple"), Cell, 0).With(Icon("icons/arrow", 0.9f), 0, 0),
            "Drive off a car beside it\nto see who is inside."),
    };

    private static Image Ground() => Tiled("board/ground-tile", ContentWidth, 5);

    private static Image Piece(string sprite, float size = Cell) => Icon(sprite, size);
}
