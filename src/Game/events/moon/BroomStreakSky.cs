using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>From the lawn above the bay through dusk to the stars. What is far away sinks more slowly than the stops.</summary>
public sealed class BroomStreakSky : Component, IScalable
{
    private const float Far = 0.6f, Clouds = 0.8f, Stars = 0.25f;
    private const float RainbowAt = 0.42f, RainbowY = 1.5f;
    private const float Below = 1; // the screen rises a little beyond its place

    private static readonly Vector2 SunPlace = new(1.6f, -3.3f);

    /// <summary>Places of clouds: across, and up the whole climb.</summary>
    private static readonly (float X, float Y, float Width)[] CloudPlaces =
    [
        (-4.2f, 4.6f, 2.4f), (3.9f, 7.4f, 3.2f), (0.4f, 2.4f, 1.9f), (-8, 6, 4), (8.6f, 3.4f, 3.4f), (-1.2f, 11.2f, 2.6f), (4.8f, 13.4f, 3),
        (-5, 15.6f, 3.6f), (9.4f, 11, 4.4f), (-9.6f, 13, 3.4f), (1.6f, 18.4f, 2.3f), (-3.6f, 21.4f, 3), (5, 20.4f, 3.8f), (-9, 21, 4.2f), (10, 19, 3.4f),
    ];

    private readonly SpriteRenderer _day, _dusk, _night;
    private readonly GameObject _bay = Kit.Backdrop("events/moon/bay"), _lawn = Kit.Backdrop("events/moon/lawn");
    private readonly GameObject _clouds = new("Clouds"), _stars = Kit.Backdrop("events/moon/stars");
    private readonly GameObject _arch = new("Rainbow"), _sun = new GameObject("Sun").With(Kit.Picture("events/moon/sun"));
    private readonly SpriteRenderer[] _starPictures, _rainbow;
    private readonly SpriteMask _opening = new() { Sprite = Art.Get("ui/white") };

    /// <param name="height">How far the climb leads up.</param>
    public BroomStreakSky(float height)
    {
        Height = height;
        var (day, dusk, night) = (Fill("low"), Fill("middle"), Fill("high"));
        (_day, _dusk, _night) = (day.SpriteRenderer, dusk.SpriteRenderer, night.SpriteRenderer);
        _arch.Add(Kit.Picture("events/moon/rainbow", 16), Foot(-1), Foot(1));
        foreach (var (x, y, width) in CloudPlaces)
        {
            var cloud = Kit.Picture("scene/cloud", width);
            cloud.SpriteRenderer.Color = ColorAt(y / CloudPlaces[^1].Y);
            _clouds.Add(cloud.Object.At(x, y));
        }

        _starPictures = [.. _stars.GetAllBelow<SpriteRenderer>(includeInactive: true)];
        _rainbow = [.. _arch.GetAllBelow<SpriteRenderer>()];
        new GameObject("Sky").With(this).With(Cut)
            .Add(new GameObject("Opening").At(0, -Below / 2).With(_opening), day, dusk, night, _stars, _arch, _sun, _bay, _clouds, _lawn);
        Scale(Vector3.One);
        Show(0);
    }

    public float Height { get; }

    /// <summary>Clouds, rainbow and stars wait above the window, and must not be seen there while the screen comes or goes.</summary>
    public MaskGroup Cut { get; } = new();

    public bool IsScalable => true;

    public void Scale(Vector3 scaleRatio) => _opening.Size = Kit.View * new Vector2(scaleRatio.X, scaleRatio.Y) + new Vector2(0, Below);

    /// <summary>The view has risen so far above the lawn.</summary>
    public void Show(float risen)
    {
        float part = Math.Clamp(risen / Math.Max(Height, 1), 0, 1);
        risen = Math.Max(0, risen);
        float dusk = Between(part, 0.06f, 0.4f), night = Between(part, 0.48f, 0.92f);
        (_day.Alpha, _dusk.Alpha, _night.Alpha) = (dusk < 1 ? 1 : 0, night < 1 ? dusk : 0, night); // what is covered needn't be drawn
        Fade(_rainbow, 1 - Between(MathF.Abs(part - RainbowAt), 0.12f, 0.3f));
        _lawn.At(0, -risen).SetActive(risen < Kit.View.Y);
        _bay.At(0, -risen * Far).SetActive(risen * Far < Kit.View.Y);
        _sun.At(SunPlace.X, SunPlace.Y - risen * Far);
        _clouds.At(0, -risen * Clouds);
        _arch.At(0, RainbowY + (RainbowAt * Height - risen) * Far);
        _stars.At(0, (Height - risen) * Stars);
        Fade(_starPictures, Between(part, 0.5f, 0.85f));
    }

    private static void Fade(SpriteRenderer[] pictures, float alpha)
    {
        foreach (var picture in pictures)
            picture.Alpha = alpha;
    }

    /// <summary>The rainbow begins and ends in a cloud.</summary>
    private static GameObject Foot(int side) => Kit.Picture("scene/cloud", 3.6f).Object.At(side * 7.15f, -3.6f);

    private static float Between(float value, float from, float to) => Math.Clamp((value - from) / (to - from), 0, 1);

    /// <summary>Clouds take the light of their height.</summary>
    private static Color ColorAt(float part) => part < 0.5f
        ? Color.Lerp(Color.White, Color.Hex(0xF0CDF2), part * 2).WithAlpha(0.8f)
        : Color.Lerp(Color.Hex(0xF0CDF2), Color.Hex(0x8F72D6), part * 2 - 1).WithAlpha(0.7f);

    private static Image Fill(string sky) => Kit.Filling(Kit.Stretched("events/moon/sky-" + sky, Kit.View.X, Kit.View.Y));
}
