using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;
using static Modules.Contexts.GamePlay.Teaching.CarStory;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>What each booster does, seen from above and without a word.</summary>
internal static class BoosterPictures
{
    private const float Places = CarStory.Holder;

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
            picture.Put(Car(car), column, Places);
        var gone = Car("yellow");
        gone.SpriteRenderer.Alpha = 0.3f;
        return Window(picture.Put(gone, 3, Places)
            .Put(Car("yellow"), 3, 0.85f)
            .Put(Icon("icons/undo", 1.5f), 4.35f, 0.2f)
            .Put((0, SecondRow, "pink/asleep"), (1, SecondRow, "blue"), (6, SecondRow, "green/asleep"), (0, FirstRow, "purple"),
                (5, SecondRow, "pink"), (6, FirstRow, "orange")));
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

        return Window(picture.With(Icon("icons/shuffle", 1.6f)));
    }

    /// <summary>The holder is full. Three cars wait on the lawn while the others match, and come back.</summary>
    private static Image SuperUndo()
    {
        const float Lane = 2.15f, Street = 1.23f, Lawn = -1.15f;
        const float Leaves = 1, Arrives = 2.1f, Match = 3, Returns = 4.2f, Ends = 6, Seconds = 6.4f;
        var story = new CarStory(Seconds, "scene/lawn");
        for (int i = 0; i < 3; i++)
            story.Thing(Icon("board/mat", 1.2f), new Moment(0, i, Lawn + 0.06f));

        // The third red one comes along the lane; turquoise and yellow make way for it and then close up.
        for (int i = 0; i < 2; i++)
            story.Car("red", [new(0, i, Street), .. Meets(Match, i, 1, Street), new(Ends, i, Street, 0), new(Ends + 0.3f, i, Street)]);
        story.Car("red", [new(Arrives, 8, Lane), new(Arrives + 0.5f, 2.2f, Lane), new(Arrives + 0.7f, 2, Street), .. Meets(Match, 2, 1, Street)]);
        foreach (var (place, paint) in new[] { (2, "turquoise"), (3, "yellow") })
            story.Car(paint, new(Arrives + 0.1f, place, Street), new(Arrives + 0.4f, place + 1, Street), new(Match + 0.6f, place + 1, Street),
                new(Match + 1, place - 2, Street), new(Ends, place - 2, Street), new(Ends + 0.4f, place, Street));

        string[] waiting = ["green", "purple", "orange"];
        for (int i = 0; i < waiting.Length; i++)
        {
            float lag = i * 0.08f;
            story.Car(waiting[i], new(Leaves + lag, i + 4, Street), new(Leaves + lag + 0.25f, i + 3.4f, -0.4f), new(Leaves + lag + 0.7f, i, Lawn),
                new(Returns + lag, i, Lawn), new(Returns + lag + 0.45f, i + 2, Street), new(Ends, i + 2, Street), new(Ends + 0.4f, i + 4, Street));
        }

        var bursts = new BoosterPopupTutorialParticlePlayer { MatchParticleSuperUndo = story.Marks("red", 1, Street + Hop) };
        story.Thing(Icon("icons/super-undo/plain", 1.25f), Works(Leaves - 0.3f, Leaves + 0.7f, 5, Street))
            .At(Match + Meeting, bursts.PlayMatchParticleSuperUndo);
        return Play(story, bursts);
    }

    /// <summary>The last car in the holder gets what it lacks from the board, and then the one before it.</summary>
    private static Image Magnet()
    {
        const float First = 1.4f, Second = 3.5f, Ends = 5.4f, Seconds = 5.9f;
        var story = new CarStory(Seconds);
        foreach (var (column, y, paint) in new[]
        {
            (0, SecondRow, "pink"), (1, SecondRow, "turquoise/asleep"), (5, SecondRow, "green"), (6, SecondRow, "purple/asleep"),
            (1, FirstRow, "yellow"), (6, FirstRow, "orange"),
        })
            story.Thing(Car(paint), new Moment(0, column, y));

        var bursts = new BoosterPopupTutorialParticlePlayer
        {
            Match1ParticleMagnet = story.Marks("red", 2), Match2ParticleMagnet = story.Marks("blue", 0),
        };
        story
            .Car("blue", [.. Meets(Second + 0.3f, 0, 0), .. Comes(0, Places)])
            .Car("red", [.. Meets(First + 0.3f, 1, 2), .. Comes(1, Places)])
            .Car("red", [.. Meets(First + 0.3f, 2, 2), .. Comes(2, Places)])
            .Car("blue", Flies(Second, 2, SecondRow, 0))
            .Car("blue", Flies(Second, 3, SecondRow, 0))
            .Car("red", Flies(First, 4, SecondRow, 2))
            .Thing(
                Icon("icons/magnet-up/plain", 1.35f).With(Icon("board/pull", 1.3f), 0, 1.15f),
                [.. Works(First - 0.5f, First + 0.6f, 2, Lane), .. Works(Second - 0.5f, Second + 0.6f, 0, Lane)])
            .At(First + 0.3f + Meeting, bursts.PlayMatch1ParticleMagnet)
            .At(Second + 0.3f + Meeting, bursts.PlayMatch2ParticleMagnet);
        return Play(story, bursts);

        static Moment[] Flies(float at, float column, float y, float to) =>
        [
            new(at, column, y), new(at + 0.12f, column, y + 0.1f, 1.15f), new(at + 0.3f + Meeting, to, Places + Hop),
            new(at + 0.34f + Meeting, to, Places + Hop, 0), .. Comes(column, y),
        ];

        // What is gone is there again when all begins anew.
        static Moment[] Comes(float column, float y) => [new(Ends, column, y, 0), new(Ends + 0.3f, column, y)];
    }

    /// <summary>The booster's sign pops up where it works, as in play.</summary>
    private static Moment[] Works(float from, float to, float column, float y) =>
        [new(from, column, y, 0), new(from + 0.2f, column, y), new(to, column, y), new(to + 0.15f, column, y, 0)];

    private static Image Play(CarStory story, BoosterPopupTutorialParticlePlayer bursts)
    {
        var picture = story.Play(isCut: true);
        picture.Object.Add(bursts);
        return picture;
    }

    private static Image Car(string paint) => Icon("car/car-" + paint, CarSize);

    /// <param name="column">Counts cells from the left.</param>
    private static Image Put(this Image picture, Image piece, float column, float y) => picture.With(piece, PlaceX(column), y);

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
