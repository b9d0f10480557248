using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Scenery;

/// <summary>What moves in the pictures behind the home page, whatever place they show.</summary>
public static class SceneryParts
{
    private static readonly ParticleEffect Glint = new()
    {
        Sprites = [Art.Get("posters/glint")],
        Life = (0.9f, 1.6f),
        Size = (0.12f, 0.26f),
        Speed = 0,
        Colors = new((0, Color.White), (1, Color.White)),
        Growth = age => MathF.Sin(age * MathF.PI),
    };

    /// <summary>One naps, two look around.</summary>
    public static GameObject Cars() => new GameObject("Cars").Add(
        Parked(Kit.HeroCar("yellow", 2.2f, isAsleep: true), -2.1f, -3.2f),
        Parked(Kit.HeroCar("turquoise", 2.4f), 2, -3.45f),
        Parked(Kit.HeroCar("red", 3.4f), -0.1f, -4.6f));

    /// <summary>On their way over the whole sky, as high as the window is.</summary>
    /// <param name="lowest">Above roofs and peaks.</param>
    public static GameObject Clouds(float lowest) => new GameObject("Clouds").Add(
        Cloud(3.4f, lowest + 1.3f, 3.4f, 0.1f),
        Cloud(-3.4f, lowest + 0.5f, 2.9f, 0.14f),
        Cloud(-0.5f, lowest, 1.7f, 0.07f),
        Cloud(-2.4f, 10.9f, 3.2f, 0.09f),
        Cloud(3.1f, 12.7f, 2.3f, 0.13f),
        Cloud(-3.6f, 15, 2.8f, 0.11f),
        Cloud(1.2f, 17.6f, 3.6f, 0.08f),
        new GameObject("More clouds").With(new WideWindowOnly(2)).Add(
            Cloud(9, lowest + 0.8f, 3.1f, 0.12f), Cloud(-10, lowest + 1.5f, 3.6f, 0.1f)));

    /// <summary>Light on small waves, here and there for a moment.</summary>
    public static GameObject Glitter(float x, float y, float halfWidth, float rate) => new GameObject("Glitter").At(x, y).With(new ParticleEmitter
    {
        Effect = Glint with { Area = new Vector2(halfWidth, 0.55f), Rate = rate },
        PlaysAtOnce = true,
        Layer = Layers.Flat,
    });

    private static GameObject Parked(HeroCar car, float x, float wheelsY) => car.Object.At(x, wheelsY + car.Size.Y / 2);

    private static GameObject Cloud(float x, float y, float width, float speed) => new GameObject("Cloud").At(x, y)
        .With(new CloudView { SpeedScalar = speed, Width = width }).With(Kit.Picture("scene/cloud", width));
}
