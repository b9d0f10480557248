using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>One party in two pop-ups: what both show stands at the same places, so that the second only unrolls its panel.</summary>
internal static class Celebration
{
    /// <summary>The level's sign, and with it the upper edge of the panel.</summary>
    public const float SignY = 4.78f;

    public const float WordsY = 6.78f;

    /// <summary>Panels after a level end above this: the strip below them tells what the level did for live events.</summary>
    public const float LowestEdge = -4.9f;

    private const int CountSteps = 8;
    private const float CountStepSeconds = 0.09f;

    /// <summary>Along the upper edge of the window, however high it is.</summary>
    public static float BuntingY => ScreenMarkers.Top(0) - 1.15f;

    /// <summary>The farthest first.</summary>
    public static readonly (string Color, float Width, float X, float Y)[] Heroes =
        [("yellow", 3.6f, -3, -1.1f), ("turquoise", 3.6f, 3, -1.1f), ("red", 5.6f, 0, -1.9f)];

    public static PerfectTextAnimation Words() => PerfectTextAnimation.Create("Well", "done!");

    public static GameObject Sun() => Kit.Rays(16).Object.At(0, 3.4f);

    /// <summary>Coin by coin, for the eye and the ear.</summary>
    public static Sequence CountUp(CounterView counter, int amount)
    {
        var motion = Sequence.On(counter);
        for (int i = 1; i <= CountSteps; i++)
        {
            int reached = amount * i / CountSteps;
            motion.InsertCall(i * CountStepSeconds, () =>
            {
                counter.Text = Kit.Number(reached);
                counter.Icon?.Object.PunchScale(0.16f, CountStepSeconds);
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CoinCounts);
            });
        }

        return motion;
    }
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
