using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>
/// The dusk behind a lesson on the board. Lit cars drive above its middle part; those over titles and bar lie above these. The parts
/// melt into each other, since only the middle one lies in the board's evening light.
/// </summary>
public sealed class TutorialVeil : Component
{
    private const float Width = 200, Beyond = 40;

    private static readonly Color Dusk = Color.Hex(0x1E0F3A);
    private static readonly (float Low, float High) BelowTitles = (7.1f, 8.05f), AboveBar = (-7.12f, -6.9f);

    private float _alpha;

    public required LineRenderer[] Areas { get; init; }

    public static TutorialVeil Create()
    {
        var board = Area(Layers.Tutorial, -1, [.. Edge(AboveBar, isUpper: false), .. Edge(BelowTitles, isUpper: true)]);
        var titles = Area(Layers.Bars, 1, [.. Edge(BelowTitles, isUpper: false), (Beyond, 1)]);
        var bar = Area(Layers.Bars, 1, [(-Beyond, 1), .. Edge(AboveBar, isUpper: true)]);
        var veil = new TutorialVeil { Areas = [board, titles, bar] };
        new GameObject("Veil").With(veil).With(board).With(titles).With(bar).SetActive(false);
        return veil;
    }

    public ValueTween Fall(float alpha, float seconds)
    {
        Object.SetActive(true);
        return Fade(alpha, seconds);
    }

    public ValueTween Lift(float seconds) => Fade(0, seconds);

    public void Remove()
    {
        Tweens.KillAll(this);
        SetAlpha(0);
        Object.SetActive(false);
    }

    private ValueTween Fade(float alpha, float seconds)
    {
        Tweens.KillAll(this);
        return Tween.Number(_alpha, alpha, seconds, SetAlpha, this);
    }

    private void SetAlpha(float alpha)
    {
        _alpha = alpha;
        foreach (var area in Areas)
            area.Alpha = alpha;
    }

    /// <summary>How dark the veil is from one end of a soft edge to the other. Where two edges overlap they are as dark as one part.</summary>
    private static IEnumerable<(float Y, float Share)> Edge((float Low, float High) edge, bool isUpper)
    {
        const int Steps = 6;
        const float Through = 0.25f;
        for (int i = 0; i <= Steps; i++)
        {
            float part = isUpper ? 1 - (float)i / Steps : (float)i / Steps;
            yield return (float.Lerp(edge.Low, edge.High, (float)i / Steps), (1 - MathF.Pow(Through, part)) / (1 - Through));
        }
    }

    private static LineRenderer Area(int layer, int order, (float Y, float Share)[] ways)
    {
        float low = ways[0].Y, height = ways[^1].Y - low;
        var area = new LineRenderer
        {
            Width = static _ => Width,
            Gradient = new Gradient([.. ways.Select(way => ((way.Y - low) / height, Color.White.WithAlpha(way.Share)))]),
            Color = Dusk.WithAlpha(0),
            Layer = layer,
            Order = order,
        };
        area.Points.AddRange(ways.Select(way => new Vector3(0, way.Y, 0)));
        return area;
    }
}
