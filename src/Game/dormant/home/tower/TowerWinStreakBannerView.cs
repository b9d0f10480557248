using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>After a win: the way between two ledges.</summary>
public class TowerWinStreakBannerView(TowerWinStreakService streak)
    : BroomStreakBannerView([.. streak.GetLastSeenViewModels().Select(FromLedgeToLedge)], streak.GetWinCount(), new TowerCatView())
{
    /// <summary>She takes a run-up, hops in a curve with her nose down, and sits up again.</summary>
    protected override Tween MoveCat(GameObject cat, float x, float seconds)
    {
        const float Back = 0.3f, RunUp = 0.18f, Height = 0.55f, Tilt = 20, Tilts = 0.15f;
        var start = cat.Transform.LocalPosition;
        var middle = new Vector3((start.X + x) / 2, start.Y + Height, 0);
        return Sequence.On(cat)
            .Append(cat.MoveLocalXTo(start.X - Back, RunUp).With(Ease.OutQuad))
            .Join(cat.TurnTo(-Tilt, Tilts).With(Ease.OutQuad))
            .Append(cat.FollowLocalPath([middle, start with { X = x }], seconds - RunUp).With(Ease.InOutSine))
            .Insert(seconds - Tilts, cat.TurnTo(0, Tilts).With(Ease.OutBack));
    }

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
