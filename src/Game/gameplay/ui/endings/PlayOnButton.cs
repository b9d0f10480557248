using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>The main button of whoever is stuck, with its price, and a tag that says what it adds: places or time.</summary>
internal static class PlayOnButton
{
    private const float ShakeDelay = 0.7f;

    public static Button Create(string label, LevelWinLoseReason reason, PlayOnLogicHandler playOn, Action click)
    {
        bool isFree = playOn.IsFree;
        var button = MainButton(label, click, isFree ? 0 : playOn.GetPlayOnPrice());
        var tag = Tag(isFree ? "Free" : reason == LevelWinLoseReason.NoSpace ? "+3" : $"+{playOn.ExtraSeconds} s");
        tag.Object.Add(new ShakesOnce(ShakeDelay));
        return button.With(tag, button.Size.X / 2 - 0.5f, button.Size.Y / 2 - 0.05f);
    }

    private sealed class ShakesOnce(float delay) : Component
    {
        protected override void OnStarted() => Sequence.On(Object)
            .Insert(delay, Object.PunchScale(0.25f, 0.5f, 4))
            .Insert(delay, Object.PunchRotation(new(0, 0, 12), 0.5f));
    }
}
