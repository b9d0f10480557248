using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Vibration;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>A mission's row: how far it is, its coins to claim, or a tick.</summary>
public sealed class DailyMissionView : UIElement
{
    private const float ScaleUpFrom = 0.92f, ScaleUpDuration = 0.2f, TickAt = 0.12f, TickDuration = 0.28f;

    private readonly Image _row;

    /// <param name="connect">Gets the claim button, the mission, and where its coins are seen.</param>
    public DailyMissionView(DailyMissionStepViewModel step, Action<Button, DailyMissionStepViewModel, UIElement> connect)
    {
        Piece = Piece.ListRow;
        _row = step.StateType switch
        {
            DailyMissionStepState.Claimed => Done(Goal(step), out _),
            DailyMissionStepState.Claimable => Claimable(step, connect),
            _ => InProgress(step),
        };
        new GameObject("Mission").Add(_row.Object).Add(this);
    }

    public override Vector2 Size => _row.Size;

    /// <summary>The button gives way to a tick.</summary>
    public void PlayClaimedStateChangeAnimation(DailyMissionStepViewModel step)
    {
        _row.Object.SetActive(false);
        var row = Done(Goal(step), out var tick);
        Object.Add(row);
        tick.Object.Scaled(0);
        Sequence.On(row.Object)
            .Insert(0, row.Object.ScaleTo(1, ScaleUpDuration).From(new Vector3(ScaleUpFrom)).With(Ease.OutBack))
            .Insert(TickAt, tick.Object.ScaleTo(1, TickDuration).With(Ease.OutBack))
            .InsertCall(TickAt, () => tick.Object.Add(Scatter(1)))
            .AppendCall(() => SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.RewardSitToPosition));
    }

    /// <summary>Something that the player has done.</summary>
    public static Image Done(string goal, out Image tick) =>
        ListRow(RowLook.Done, ContentWidth, Text(goal, TextLook.Body with { Style = TextLook.Note.Style }), Space(), tick = Icon("icons/check", 0.9f));

    private static Image Claimable(DailyMissionStepViewModel step, Action<Button, DailyMissionStepViewModel, UIElement> connect)
    {
        var (coin, claim) = (Icon("icons/coin", 0.6f), SmallButton("Claim", static () => { }));
        connect(claim, step, coin);
        return ListRow(Text(Goal(step), TextLook.Body), Space(), coin, Text(Number(step.RewardModel.Amount)), claim);
    }

    private static Image InProgress(DailyMissionStepViewModel step) => ListRow(
        Text(Goal(step), TextLook.Body), Space(),
        SmallProgress(2.2f, (float)step.CurrentProgress / step.NeededWinCount, FormattableString.Invariant($"{step.CurrentProgress}/{step.NeededWinCount}")),
        Icon("icons/coin", 0.6f), Text(Number(step.RewardModel.Amount)));

    private static string Goal(DailyMissionStepViewModel step) => $"Win {BonusTaskView.Levels(step.NeededWinCount)}";
}
