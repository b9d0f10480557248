using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>What both pop-ups after a win show at the same places.</summary>
internal static class Celebration
{
    /// <summary>Along the upper edge of the window, however high it is.</summary>
    public static float BuntingY => ScreenMarkers.Top(0) - 1.15f;

    /// <summary>The farthest first.</summary>
    public static readonly (string Color, float Width, float X, float Y)[] Heroes =
        [("yellow", 3.6f, -3, -1.1f), ("turquoise", 3.6f, 3, -1.1f), ("red", 5.6f, 0, -1.9f)];
}

/// <summary>Words that pop up one after another.</summary>
public sealed class PerfectTextAnimation : Component
{
    private const float EntranceDuration = 0.34f;
    private const float DurationBetween = 0.14f;

    private Sequence? _tweens;

    public required IReadOnlyList<Label> PerfectTexts { get; init; }

    public static PerfectTextAnimation Create(params ReadOnlySpan<string> words)
    {
        var texts = new Label[words.Length];
        for (int i = 0; i < words.Length; i++)
            texts[i] = Text(words[i], TextLook.Headline);
        return Row(0.4f, texts).Object.Add(new PerfectTextAnimation { PerfectTexts = texts });
    }

    public void Hide()
    {
        _tweens?.Kill();
        foreach (var text in PerfectTexts)
            text.Object.Scaled(0);
    }

    public void Play()
    {
        Hide();
        _tweens = Sequence.On(Object);
        for (int i = 0; i < PerfectTexts.Count; i++)
            _tweens.Insert(i * DurationBetween, PerfectTexts[i].Object.ScaleTo(1, EntranceDuration).With(Ease.OutBack));
    }
}
