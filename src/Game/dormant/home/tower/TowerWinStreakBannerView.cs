using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>After a win: the way between two ledges.</summary>
public sealed class TowerWinStreakBannerView(TowerWinStreakService streak)
    : BroomStreakBannerView([.. streak.GetLastSeenViewModels().Select(FromLedgeToLedge)], streak.GetWinCount(), new TowerCatView())
{
    private static BroomStreakStepViewModel FromLedgeToLedge(BroomStreakStepViewModel step) =>
        step with { LowerCheckPointStep = step.LowerMainStep, UpperCheckPointStep = step.UpperMainStep };
}

/// <summary>In play: how many wins in a row there are.</summary>
public sealed class InLevelTowerWinStreakView : UIElement
{
    private readonly Label _streakText = Kit.Text("", TextLook.Counter);

    public InLevelTowerWinStreakView() => new GameObject("Bell Tower").With(_streakText).Add(this);

    public override Vector2 Size => _streakText.Size;

    public void Show()
    {
        var streak = ContextsContainer.Get<TowerWinStreakService>();
        Object.SetActive(streak.StateService.ShouldShowInLevelStreakView());
        _streakText.Text = streak.GetWinCount().ToString(CultureInfo.InvariantCulture);
    }

    public void Hide() => Object.SetActive(false);
}
