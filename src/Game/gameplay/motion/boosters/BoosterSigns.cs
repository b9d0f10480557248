using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// Shows which booster is at work: its icon over the place where it acts, and marks on the ground below the cars. Whoever shows them ends
/// them with the last car.
/// </summary>
public sealed class BoosterSigns(GameObject ground)
{
    internal static readonly Color Lilac = Color.Hex(0xC9A2FF);

    private const float PopSeconds = 0.15f;
    private const float ChevronGap = 0.42f;
    private const float ChevronLag = 0.02f;
    private const float WaveSeconds = 0.2f;

    /// <summary>By then every car has arrived.</summary>
    private const float LongestSeconds = 4;

    private static readonly Color Turquoise = Color.Hex(0x3FE0D4);
    private static readonly Color Gold = Color.Hex(0xFFD84A);
    private static readonly Color Glow = Color.Hex(0xFFF0A0);

    /// <param name="way">From where the car is to where it belongs.</param>
    public GameObject ShowUndo(IReadOnlyList<Vector3> way)
    {
        var signs = Begin("undo", way[0], 1.25f);
        AddWay(signs, way, Turquoise);
        AddMark(signs, "board/ring", way[^1], 1.25f, Turquoise).ScaleTo(1, PopSeconds).From(new Vector3(0.4f)).With(Ease.OutBack);
        return signs;
    }

    public GameObject ShowShuffle(Vector3 middle, float seconds)
    {
        var signs = Begin("shuffle", middle, 1.6f);
        var whirl = AddMark(signs, "board/whirl", middle, 6, Lilac.WithAlpha(0.85f));
        whirl.TurnBy(new Vector3(0, 0, -200), seconds).With(Ease.InOutSine);
        Light(whirl);
        return signs;
    }

    /// <param name="row">Along the row on which the cars will stand.</param>
    public GameObject ShowSuperUndo(Vector3 holderPlace, IReadOnlyList<Vector3> row)
    {
        var signs = Begin("super-undo", holderPlace, 1.25f);
        AddWay(signs, row, Gold);
        return signs;
    }

    /// <summary>Stands on the lane above the group that waits for its cars.</summary>
    public GameObject ShowMagnet(Vector3 place)
    {
        var signs = Begin("magnet-up", place, 1.35f);
        var wave = AddMark(signs, "board/pull", place + new Vector3(0, 2, 0), 1.3f, Glow, Layers.Air);
        wave.MoveTo(place + new Vector3(0, 0.9f, 0), WaveSeconds).Loop(-1, LoopMode.Restart);
        return signs;
    }

    /// <summary>The booster has done its work. The icon shrinks away, the marks pale.</summary>
    public static void End(GameObject signs)
    {
        if (signs.IsDestroyed)
            return;
        foreach (var mark in signs.Children)
            if (mark.Get<SpriteRenderer>() is { Layer: not Layers.Tutorial } drawn)
                drawn.FadeTo(0, PopSeconds);
            else
                mark.ScaleTo(0, PopSeconds).With(Ease.InBack);
        Tween.Delay(PopSeconds, signs.Destroy, signs);
    }

    private GameObject Begin(string icon, Vector3 place, float size)
    {
        var signs = new GameObject("Signs");
        ground.Add(signs);
        // A level that ends takes them along.
        Tween.Delay(LongestSeconds, signs.Destroy, signs).OnKill(signs.Destroy);
        AddMark(signs, $"icons/{icon}/plain", place, size, Color.White, Layers.Tutorial)
            .ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack);
        return signs;
    }

    /// <summary>Arrows light up one after another, the way the car will take.</summary>
    private static void AddWay(GameObject signs, IReadOnlyList<Vector3> way, Color color)
    {
        int count = 0;
        float left = ChevronGap / 2;
        for (int i = 0; i + 1 < way.Count; i++)
        {
            var step = way[i + 1] - way[i];
            float length = step.Length();
            for (; left < length; left += ChevronGap)
            {
                var chevron = AddMark(signs, "board/chevron", way[i] + step * (left / length), 0.34f, color);
                chevron.Transform.LocalEulerAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(step.Y, step.X)) - 90);
                Light(chevron, count++ * ChevronLag);
            }

            left -= length;
        }
    }

    private static void Light(GameObject mark, float delay = 0)
    {
        var sprite = mark.Get<SpriteRenderer>()!;
        sprite.FadeTo(sprite.Alpha, PopSeconds).From(0).After(delay);
    }

    private static GameObject AddMark(GameObject signs, string sprite, Vector3 place, float width, Color color, int layer = Layers.Marks)
    {
        var art = Art.Get(sprite);
        var mark = new GameObject(sprite).With(new SpriteRenderer
        {
            Sprite = art, Size = art.Size * (width / art.Size.X), Color = color, Layer = layer,
        });
        signs.Add(mark);
        mark.Transform.Position = place with { Z = 0 };
        return mark;
    }
}
