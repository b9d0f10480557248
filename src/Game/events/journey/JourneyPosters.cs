using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Home.Scenery;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>The seven places that home can show, each with all that moves there.</summary>
public static class JourneyPosters
{
    /// <summary>The road's own pictures are shown on cards of this width.</summary>
    public const float ThumbnailWidth = 6.4f;

    public static IReadOnlyDictionary<string, (string Thumbnail, Func<GameObject> Create)> All { get; } =
        new Dictionary<string, (string, Func<GameObject>)>
        {
            ["poster1"] = ("events/journey/bay", Street.Create),
            ["poster2"] = ("events/journey/harbour", Harbour),
            ["poster3"] = ("events/journey/lavender", Lavender),
            ["poster4"] = ("events/journey/square", Square),
            ["poster5"] = ("events/journey/cape", Cape),
            ["poster6"] = ("events/journey/vines", Vines),
            ["poster7"] = ("events/journey/snow", Snow),
        };

    private static GameObject Harbour() => Place("harbour",
        SceneryParts.Glitter(0.6f, 0.2f, 3.6f, 3),
        Rocking("boat-red", -0.27f, 0.12f, 1.54f),
        Rocking("boat-blue", -1.69f, -0.71f, 1.74f),
        Rocking("boat-teal", 1.79f, -0.68f, 1.34f),
        Emitter(0, 9.8f, Star));

    private static GameObject Lavender() => Place("lavender",
        new GameObject("Sails").At(-2.94f, 2.14f).With(new Spin { SecondsPerTurn = 30 }).With(Part("mill-sails", 1.9f)),
        SceneryParts.Clouds(6.2f),
        Floating("balloon-red", -2.4f, 4.69f, 1.71f),
        Floating("balloon-teal", 2.02f, 5.26f, 1.12f));

    private static GameObject Square() => Place("square", Emitter(-2.4f, 0.55f, Drop), SceneryParts.Clouds(7.1f));

    private static GameObject Cape() => Place("cape",
        SceneryParts.Glitter(-3, 0.4f, 2.2f, 2),
        Rocking("sail-yellow", -2.81f, 1.5f, 1.06f),
        Rocking("sail-blue", -3.78f, 0.47f, 1.42f),
        SceneryParts.Clouds(6.4f),
        Gull(-0.6f, 4.02f, 0.86f),
        Gull(0.5f, 3.21f, 0.58f),
        Gull(-1.4f, 3.21f, 0.53f),
        // It hangs on its string, which ends in the grass.
        new GameObject("Kite").At(0.2f, 2).With(new HoveringMotion { Rate = new(0.9f, 0, 0), Radius = new(0.35f, 0, 0) })
            .Add(Part("kite", 2.4f).Object.At(-0.8f, 1.95f)));

    private static GameObject Vines() => Place("vines", SceneryParts.Clouds(7.1f), Emitter(0, 6, Leaf));

    private static GameObject Snow() => Place("snow",
        new GameObject("Upper cabin").With(new RopewayCabin { From = 0.2f, To = 0.52f }).With(Part("cabin", 1)),
        new GameObject("Lower cabin").With(new RopewayCabin { From = 0.6f, To = 0.94f }).With(Part("cabin", 1)),
        SceneryParts.Clouds(6.6f),
        Emitter(0, 10.5f, Flake));

    private static GameObject Place(string picture, params ReadOnlySpan<GameObject> moving) => new GameObject(picture).With(new LowerEdgeKeeper())
        .Add(Kit.Backdrop("posters/" + picture, isOnLowerEdge: true)).Add(moving).Add(SceneryParts.Cars());

    private static Image Part(string picture, float width) => Kit.Picture("posters/" + picture, width);

    private static GameObject Rocking(string picture, float x, float y, float width) => new GameObject("Boat").At(x, y)
        .With(new HoveringMotion { Offset = new(x, y, 0), Rate = new(0.8f, 1.3f, 0), Radius = new(0.12f, 0.05f, 0) }).With(Part(picture, width));

    private static GameObject Floating(string picture, float x, float y, float width) => new GameObject("Balloon").At(x, y)
        .With(new HoveringMotion { Offset = new(x, y, 0), Rate = new(0.23f, 0.41f, 0), Radius = new(0.4f, 0.25f, 0), RotationMultiplier = 2 })
        .With(Part(picture, width));

    private static GameObject Gull(float x, float y, float width) => new GameObject("Gull").At(x, y)
        .With(new HoveringMotion { Offset = new(x, y, 0), Rate = new(0.37f, 0.6f, 0), Radius = new(0.8f, 0.3f, 0), RotationMultiplier = 1.5f })
        .With(Part("gull", width));

    private static GameObject Emitter(float x, float y, ParticleEffect effect) => new GameObject("Air").At(x, y)
        .With(new ParticleEmitter { Effect = effect, PlaysAtOnce = true, Layer = Layers.Flat });

    private static readonly ParticleEffect Star = new()
    {
        Sprites = [Art.Get("scene/petals/8")],
        Rate = 3,
        Life = (1.4f, 2.2f),
        Size = (0.12f, 0.24f),
        Speed = 0,
        Area = new Vector2(5.4f, 4.4f),
        Colors = new((0, Color.White), (1, Color.White)),
        Growth = age => MathF.Sin(age * MathF.PI),
    };

    private static readonly ParticleEffect Drop = new()
    {
        Sprites = [Art.Get("scene/petals/2")],
        Rate = 14,
        Life = (0.7f, 0.9f),
        Size = (0.07f, 0.12f),
        Speed = (1.2f, 1.9f),
        Direction = (-38, 38),
        Gravity = new Vector2(0, -4.2f),
    };

    private static readonly ParticleEffect Leaf = new()
    {
        Sprites = [Art.Get("scene/petals/3")],
        Rate = 1.1f,
        Life = (7, 9),
        Size = (0.2f, 0.32f),
        Speed = (0.7f, 1.2f),
        Direction = (110, 170),
        Area = new Vector2(7, 2),
        Angle = (0, 360),
        Spin = (-70, 70),
        Colors = new((0, Color.Hex(0xFF9A3C).WithAlpha(0)), (0.1f, Color.Hex(0xFF9A3C)), (0.8f, Color.Hex(0xFF9A3C)), (1, Color.Hex(0xFF9A3C).WithAlpha(0))),
    };

    private static readonly ParticleEffect Flake = new()
    {
        Sprites = [Art.Get("scene/petals/2")],
        Rate = 9,
        Life = (11, 14),
        Size = (0.08f, 0.2f),
        Speed = (0.9f, 1.5f),
        Direction = (165, 200),
        Area = new Vector2(9, 1),
        Angle = (0, 360),
        Spin = (-30, 30),
        Colors = new((0, Color.White), (0.8f, Color.White), (1, Color.White.WithAlpha(0))),
    };

    /// <summary>Goes up and down a part of the rope over the pass; what is further up the valley is smaller.</summary>
    private sealed class RopewayCabin : Component
    {
        private const float Seconds = 16;
        private const float Drop = 0.54f; // from the rope to its middle

        /// <summary>Parts of the rope, from its near end to the station.</summary>
        public required float From { get; init; }

        public required float To { get; init; }

        protected override void OnEnabled() => Tween.Number(From, To, Seconds, Put, Object).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();

        protected override void OnDisabled() => Tweens.KillAll(Object);

        private void Put(float part)
        {
            float size = 1.45f - 1.034f * part;
            Object.Scaled(size).At(6.2f - 9.2f * part, 5.3f - 2.7f * part - Drop * size);
        }
    }
}
