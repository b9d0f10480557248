using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Home.BroomStreak;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>At home: the cat in a ring that fills from ledge to ledge, and how long the tower stands open.</summary>
public sealed class TowerWinStreakLobbyButton(LobbyButton button) : Component
{
    private const float RingSeconds = 0.5f;

    private readonly TowerWinStreakService _service = ContextsContainer.Get<TowerWinStreakService>();
    private readonly CircleProgressBar _ring = new(0.56f, 0.1f);

    public static LobbyButton Create()
    {
        var button = new LobbyButton("Bell Tower", Kit.Icon("icons/cat-on-broom", 1.1f), () => SignalBus.Get<OpenPopUpSignal>().Invoke(
            new TowerWinStreakPopUpArguments(BroomStreakSource.LobbyIcon)));
        button.Object.Add(new TowerWinStreakLobbyButton(button));
        return button;
    }

    /// <summary>After a win.</summary>
    public Tween PlayCollectableAndProgressAnimation()
    {
        _ring.SetProgress(_service.MarkShowedCurrentCircleProgressBarFillRatio());
        return Sequence.On(Object)
            .Append(_ring.PlayProgressAnimation(_service.GetCurrentMainStepFillRatio(), RingSeconds, Curve.EaseInOut))
            .Join(button.Icon.Object.PunchRotation(new(0, 0, 14), RingSeconds, vibrato: 5));
    }

    protected override void OnCreated() => button.Icon.Object.Add(new GameObject("Progress").With(_ring));

    protected override void OnEnabled()
    {
        if (!_service.IsLobbyIconVisible())
        {
            button.Hide();
            return;
        }

        button.Open();
        button.CountDown(_service.GetEndDate(), () => { });
        _ring.SetProgress(_service.GetCachedLastSeenCircleProgressBarFillRatio());
    }
}
