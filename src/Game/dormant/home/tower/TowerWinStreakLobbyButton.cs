using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Home.BroomStreak;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>At home: the cat in a ring that fills from ledge to ledge, and how long the tower stands open.</summary>
public sealed class TowerWinStreakLobbyButton(LobbyButton button) : Component
{
    private static readonly TowerWinStreakLobbyButtonAnimationConfig Config = new();

    private readonly TowerWinStreakService _service = ContextsContainer.Get<TowerWinStreakService>();
    private readonly CircleProgressBar _ring = new(0.49f, 0.1f);
    private readonly LobbyIconCollectibleAnimation _star =
        new(Kit.Icon("icons/star", 1), button.Object, new LobbyIconCollectibleAnimationConfig());

    public static LobbyButton Create()
    {
        TowerWinStreakLobbyButton tower = null!;
        var button = new LobbyButton("Bell Tower", new CatLobbyView(), () => tower.Press().Forget());
        button.Object.Add(tower = new TowerWinStreakLobbyButton(button));
        return button;
    }

    /// <summary>After a win.</summary>
    public Tween PlayCollectableAndProgressAnimation()
    {
        _ring.SetProgress(_service.GetCachedLastSeenCircleProgressBarFillRatio());
        _service.MarkShowedCurrentCircleProgressBarFillRatio();
        return Sequence.On(Object)
            .Append(_star.PlayAnimation())
            .Insert(Config.BroomPunchDelay, button.Icon.Object.PunchRotation(Config.PunchRotation, Config.BroomPunchDuration, Config.BroomPunchVibrato))
            .Insert(Config.CircleProgressBarAnimationDelay, _ring.PlayProgressAnimation(
                _service.GetCurrentMainStepFillRatio(), Config.CircleProgressBarAnimationDuration, Config.CircleProgressBarAnimationCurve));
    }

    protected override void OnCreated()
    {
        button.Icon.Object.Add(new GameObject("Progress").With(_ring), new GameObject("Star").With(_star));
        _ring.Object.SetSiblingIndex(0); // behind the cat
        _star.CachePathPoints(new(2.4f, -3, 0), new(2, -0.6f, 0));
    }

    protected override void OnEnabled() => UpdateState();

    /// <summary>The ring follows what the player has seen on the tower.</summary>
    private async Task Press()
    {
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new TowerWinStreakPopUpArguments(BroomStreakSource.LobbyIcon));
        if (!IsDestroyed)
            UpdateState();
    }

    private void UpdateState()
    {
        if (!_service.StateService.IsLobbyIconVisible())
        {
            button.Hide();
            return;
        }

        button.Open();
        button.CountDown(_service.GetEndDate(), () => { });
        _ring.SetProgress(_service.GetCachedLastSeenCircleProgressBarFillRatio());
    }
}
