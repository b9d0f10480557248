using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>Tells below the panel at a level's end what the level did for a live event. Features offer theirs to the game's list.</summary>
public abstract class LevelEndStrip : UIElement
{
    private const float Y = -7.3f, Below = 5, After = 0.3f, Seconds = 0.35f;

    /// <summary>Begins when it has arrived.</summary>
    protected abstract void Play();

    /// <summary>The first feature in the game's order that has something to tell of this win or loss has the place.</summary>
    internal static LevelEndStrip? Create(bool isWon)
    {
        foreach (var offer in ContextsContainer.Get<GameFeatures>().LevelEndStrips)
            if (Guard.Ask(() => offer(isWon), null) is { } strip)
                return strip;
        return null;
    }

    /// <summary>Slides in from below after the panel, which comes so many seconds later.</summary>
    internal void ComeAfter(Sequence panel, float delay = 0)
    {
        Object.At(0, Y - Below).Scaled(0); // a small panel that still grows would pull it into the window
        panel.InsertCall(delay + After, () => Object.Scaled(1))
            .Insert(delay + After, Object.MoveLocalYTo(Y, Seconds).With(Ease.OutBack)).InsertCall(delay + After + Seconds, Play);
    }
}
