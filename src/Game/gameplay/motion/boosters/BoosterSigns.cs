using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Shows which booster is at work: its icon over the place where it acts, and marks on the ground below the cars.</summary>
public sealed class BoosterSigns(GameObject ground)
{
    private const float PopSeconds = 0.15f;
    private const float ChevronGap = 0.42f;
    private const float ChevronLag = 0.04f;
    private const float WaveSeconds = 0.2f;

    private static readonly Color Turquoise = Color.Hex(0x3FE0D4);
    private static readonly Color Gold = Color.Hex(0xFFD84A);
    private static readonly Color Lilac = Color.Hex(0xC9A2FF);
    private static readonly Color Glow = Color.Hex(0xFFF0A0);

    /// <param name="way">From where the car is to where it belongs.</param>
    public void ShowUndo(IReadOnlyList<Vector3> way, float seconds)
    {
        ShowIcon("undo", way[0], 1.25f, seconds);
        ShowWay(way, Turquoise, seconds);
        var ring = Mark("board/ring", way[^1], 1.25f, Turquoise);
        Show(ring, seconds).Insert(0, ring.ScaleTo(1, PopSeconds).From(new Vector3(0.4f)).With(Ease.OutBack));
    }

    public void ShowShuffle(Vector3 middle, float seconds)
    {
        ShowIcon("shuffle", middle, 1.6f, seconds);
        var whirl = Mark("board/whirl", middle, 6, Lilac.WithAlpha(0.85f));
        Show(whirl, seconds).Insert(0, whirl.TurnBy(new Vector3(0, 0, -200), seconds).With(Ease.InOutSine));
    }

    /// <param name="row">Along the row on which the cars will stand.</param>
    public void ShowSuperUndo(Vector3 holderPlace, IReadOnlyList<Vector3> row, float seconds)
    {
        ShowIcon("super-undo", holderPlace, 1.25f, seconds);
        ShowWay(row, Gold, seconds);
    }

    /// <summary>Stands on the lane above the group that waits for its cars.</summary>
    public void ShowMagnet(Vector3 place, float seconds)
    {
        ShowIcon("magnet-up", place, 1.35f, seconds);
        for (float start = 0; start + WaveSeconds < seconds; start += WaveSeconds)
        {
            var wave = Mark("board/pull", place + new Vector3(0, 2, 0), 1.3f, Glow, Layers.Air);
            var sprite = wave.Get<SpriteRenderer>()!;
            sprite.Alpha = 0;
            Sequence.On(wave).OnComplete(wave.Destroy).OnKill(wave.Destroy)
                .Insert(start, sprite.FadeTo(0.9f, WaveSeconds / 2))
                .Insert(start, wave.MoveTo(place + new Vector3(0, 0.9f, 0), WaveSeconds * 1.5f))
                .Insert(start + WaveSeconds, sprite.FadeTo(0, WaveSeconds / 2));
        }
    }

    private void ShowIcon(string icon, Vector3 place, float size, float seconds)
    {
        var sign = Mark($"icons/{icon}/plain", place, size, Color.White, Layers.Tutorial);
        Sequence.On(sign).OnComplete(sign.Destroy).OnKill(sign.Destroy)
            .Append(sign.ScaleTo(1, PopSeconds).From(Vector3.Zero).With(Ease.OutBack))
            .AppendInterval(MathF.Max(0, seconds - 2 * PopSeconds))
            .Append(sign.ScaleTo(0, PopSeconds).With(Ease.InBack));
    }

    /// <summary>Arrows light up one after another, the way the car will take.</summary>
    private void ShowWay(IReadOnlyList<Vector3> way, Color color, float seconds)
    {
        int count = 0;
        float left = ChevronGap / 2;
        for (int i = 0; i + 1 < way.Count; i++)
        {
            var step = way[i + 1] - way[i];
            float length = step.Length();
            for (; left < length; left += ChevronGap)
            {
                var chevron = Mark("board/chevron", way[i] + step * (left / length), 0.34f, color);
                chevron.Transform.LocalEulerAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(step.Y, step.X)) - 90);
                Show(chevron, seconds, count++ * ChevronLag);
            }

            left -= length;
        }
    }

    private static Sequence Show(GameObject mark, float seconds, float delay = 0)
    {
        var sprite = mark.Get<SpriteRenderer>()!;
        float alpha = sprite.Alpha;
        sprite.Alpha = 0;
        return Sequence.On(mark).OnComplete(mark.Destroy).OnKill(mark.Destroy)
            .Insert(delay, sprite.FadeTo(alpha, PopSeconds))
            .Insert(MathF.Max(delay + PopSeconds, seconds - PopSeconds), sprite.FadeTo(0, PopSeconds));
    }

    private GameObject Mark(string sprite, Vector3 place, float width, Color color, int layer = Layers.Marks)
    {
        var art = Art.Get(sprite);
        var mark = new GameObject(sprite).With(new SpriteRenderer
        {
            Sprite = art, Size = art.Size * (width / art.Size.X), Color = color, Layer = layer,
        });
        ground.Add(mark);
        mark.Transform.Position = place with { Z = 0 };
        return mark;
    }
}
