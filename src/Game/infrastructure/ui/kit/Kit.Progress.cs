using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>The way to a goal. Notches part it into steps, and those that are passed look so; the prize belongs at its right end (With).</summary>
    public static ProgressBar Progress(float width, float value, string text = "", int steps = 1) =>
        Progress(width, value, text, steps, 1);

    /// <summary>The same in a row of a list, where its figures keep their size. As high as the fill, they step aside from its end.</summary>
    public static ProgressBar SmallProgress(float width, float value, string text = "")
    {
        var bar = Progress(width / 0.7f, value, text, 1, 0.7f);
        float end = bar.PlaceOf(value), half = bar.Label.Size.X / 2;
        float aside = Math.Min(half + 0.2f - MathF.Abs(end), bar.PlaceOf(0.95f) - half);
        if (aside > 0)
            bar.Label.Object.At(end > 0 ? -aside : aside, 0);
        return bar;
    }

    private static ProgressBar Progress(float width, float value, string text, int steps, float scale)
    {
        const float Height = 0.96f;
        const float FillHeight = 0.5f;
        var track = Sliced("ui/progress-track", width, Height);
        var fill = new SpriteRenderer
        {
            Sprite = Art.Get("ui/progress-fill"),
            Mode = SpriteMode.Sliced,
            Size = new Vector2(1, FillHeight),
            Pivot = new Vector2(0, 0.5f),
            Layer = Layers.Flat,
        };
        // The fill lies 18 px below the track's upper edge and as far from its ends.
        const float FillMiddle = Height / 2 - 0.18f - FillHeight / 2;
        var label = Text(text, TextLook.OnProgress with { Size = TextLook.OnProgress.Size / scale }, width - 1);
        var root = new GameObject("Progress").Scaled(scale).Add(track, new GameObject("Fill").At(-width / 2 + 0.18f, FillMiddle).With(fill));
        var notches = new Image[steps - 1];
        for (int i = 0; i < notches.Length; i++)
            root.Add((notches[i] = Picture("ui/notch")).Object.At(((i + 1f) / steps - 0.5f) * (width - 0.36f), FillMiddle));
        root.Add(new GameObject("Label").At(0, FillMiddle).With(label));
        return root.Add(new ProgressBar { Track = track, Fill = fill, Label = label, Notches = notches, Value = value });
    }

    public static Vector2 BubbleSize(Vector2 content) => Vector2.Max(content + new Vector2(0.9f, 0.8f), new Vector2(1.6f, 1.3f));

    /// <summary>Says something about the thing that its tip touches, above or below.</summary>
    public static Image Bubble(UIElement content, bool isTipBelow = true, float tipX = 0)
    {
        var size = BubbleSize(content.Size);
        var bubble = Sliced("ui/bubble", size.X, size.Y).With(content, 0, 0.04f);
        var tip = Picture("ui/bubble-tip");
        tip.SpriteRenderer.FlipY = !isTipBelow;
        return bubble.With(tip, tipX, (isTipBelow ? -1 : 1) * (size.Y / 2 + 0.04f));
    }
}
