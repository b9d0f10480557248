using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>What each booster does, seen from above and without a word.</summary>
internal static class BoosterPictures
{
    private const float CarSize = 1.13f;
    private const float FirstColumn = -ContentWidth / 2 + 0.71f;

    // Heights on the drawings, from their middles.
    private const float Board = 1.87f, SecondRow = 0.74f, Holder = -1.17f;

    public static Image Of(CurrencyType booster) => booster switch
    {
        CurrencyType.Undo => Undo(),
        CurrencyType.Shuffle => Shuffle(),
        CurrencyType.SuperUndo => SuperUndo(),
        _ => Magnet(),
    };

    private static Image Undo()
    {
        var picture = Picture("scene/exit");
        foreach (var (column, car) in new[] { (0, "red"), (1, "red"), (2, "turquoise") })
            picture.Put(Car(car), column, Holder);
        var gone = Car("yellow");
        gone.SpriteRenderer.Alpha = 0.3f;
        return picture.Put(gone, 3, Holder)
            .Put(Car("yellow"), 3, 0.85f)
            .Put(Icon("icons/undo", 1.5f), 4.35f, 0.2f)
            .Put((0, Board, "pink/asleep"), (1, Board, "blue"), (6, Board, "green/asleep"), (0, SecondRow, "purple"), (5, Board, "pink"),
                (6, SecondRow, "orange"));
    }

    private static Image Shuffle()
    {
        const float Tile = ContentWidth / 5;
        var tiles = Tiled("board/ground-tile", 5, 3);
        tiles.Object.Scaled(Tile);
        var whirl = Picture("board/whirl", 4.8f);
        whirl.SpriteRenderer.Color = BoosterSigns.Lilac.WithAlpha(0.75f);
        whirl.Object.Add(new Spin { SecondsPerTurn = 6 });
        var picture = Tiled("board/ground-tile", ContentWidth, 3 * Tile).With(tiles).With(whirl);
        string[] cars = ["red", "yellow", "blue", "green", "pink", "purple"];
        for (int i = 0; i < cars.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / cars.Length + 0.25f);
            picture.With(Icon("car/car-" + cars[i], 1.5f).Turned(i * 60 + 14), 2.75f * cos, 1.5f * sin);
        }

        return picture.With(Icon("icons/shuffle", 1.6f));
    }

    private static Image SuperUndo()
    {
        const float Road = 1.23f, Arrows = -0.15f, Lawn = -1.41f;
        var picture = Picture("scene/lawn");
        string[] cars = ["red", "red", "turquoise", "yellow", "green", "purple", "orange"];
        for (int i = 0; i < cars.Length; i++)
        {
            var car = Car(cars[i]);
            picture.Put(car, i, Road);
            if (i < 4)
                continue;
            car.SpriteRenderer.Alpha = 0.3f;
            picture.Put(Icon("icons/arrow-down", 0.74f), i, Arrows).Put(Car(cars[i]), i, Lawn);
        }

        return picture;
    }

    private static Image Magnet() => Picture("scene/exit")
        .Put((0, Board, "pink/asleep"), (1, Board, "blue"), (5, Board, "green"), (6, Board, "purple/asleep"), (0, SecondRow, "yellow"),
            (6, SecondRow, "orange"))
        .Put(Car("turquoise"), 0, Holder).Put(Car("red"), 1, Holder).Put(Car("red"), 2, Holder)
        .Put(Icon("car/car-red", 1.35f).Turned(-22), 3.9f, 1.61f)
        .Put(Icon("board/pull", 1.5f).Turned(162), 3.32f, 0.63f)
        .Put(Icon("icons/magnet-up/plain", 1.75f).Turned(-16), 3, -0.33f);

    private static Image Car(string paint) => Icon("car/car-" + paint, CarSize);

    /// <param name="column">Counts cells from the left.</param>
    private static Image Put(this Image picture, Image piece, float column, float y) => picture.With(piece, FirstColumn + CarSize * column, y);

    /// <summary>As in play, those without a free road are asleep.</summary>
    private static Image Put(this Image picture, params ReadOnlySpan<(int Column, float Y, string Paint)> cars)
    {
        foreach (var (column, y, paint) in cars)
            picture.Put(Car(paint), column, y);
        return picture;
    }

    private static Image Turned(this Image piece, float degrees)
    {
        piece.Transform.LocalEulerAngles = new(0, 0, degrees);
        return piece;
    }
}
