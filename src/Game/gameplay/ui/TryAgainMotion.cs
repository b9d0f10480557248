using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>How the pop-ups about a lost level grow.</summary>
internal static class TryAgainMotion
{
    public static Sequence Come(GameObject panel, float delay)
    {
        var config = FailFlowAnimationConfig.Default;
        panel.Scaled(config.TryAgainInitialScale).SetActive(false);
        return Sequence.On(panel)
            .InsertCall(delay, () => panel.SetActive(true))
            .Insert(delay, panel.ScaleTo(1, config.TryAgain.EnterDuration).With(config.TryAgainAnimationCurve));
    }
}
