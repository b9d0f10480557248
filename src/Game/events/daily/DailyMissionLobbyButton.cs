using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>Stands at home while there is something to do today. Its mark counts what can be claimed.</summary>
public sealed class DailyMissionLobbyButton(LobbyButton button) : Component
{
    private readonly DailyMissionService _missions = ContextsContainer.Get<DailyMissionService>();
    private readonly DailyMissionStateService _state = ContextsContainer.Get<DailyMissionStateService>();
    private string _currentEventId = "";
    private DateTime _end;

    /// <summary>It still stands for a day that is over.</summary>
    private bool IsOfYesterday => TimeProvider.UtcNow >= _end && _missions.GetCurrentEventId() != _currentEventId;

    public static LobbyButton Create()
    {
        DailyMissionLobbyButton missions = null!;
        var button = new LobbyButton("Daily missions", Kit.Icon("icons/chest", 1.2f), () => missions.OnButtonClick());
        missions = button.Object.Add(new DailyMissionLobbyButton(button));
        return button;
    }

    protected override void OnCreated()
    {
        SignalBus.Get<CloseDailyMissionLobbyButton>().Subscribe(button.Hide);
        SignalBus.Get<DailyMissionPopUpClosedSignal>().Subscribe(OnPopUpClosed);
        SignalBus.Get<DailyMissionStateChangedSignal>().Subscribe(OnStateChanged);
        SignalBus.Get<OnDailyMissionClaimedSignal>().Subscribe(UpdateClaimableTaskCount);
    }

    protected override void OnEnabled() => UpdateView();

    private void UpdateView()
    {
        UpdateClaimableTaskCount();
        if (_state.GetState() == DailyMissionStateType.ProgressNotEnough)
        {
            button.Lock(_missions.GetFirstLevelToShow());
            return;
        }

        if (!_state.ShouldShowLobbyButton())
        {
            button.Hide();
            return;
        }

        (_currentEventId, _end) = (_missions.GetCurrentEventId(), _missions.GetEndDate());
        button.Open();
        button.CountDown(_end, () => { });
    }

    private void UpdateClaimableTaskCount() => button.Badge = _missions.GetClaimableStepCount() is > 0 and var count ? Kit.Badge(count) : null;

    /// <summary>Yesterday's missions keep their button until the player has seen how they ended.</summary>
    private void OnStateChanged()
    {
        if (!button.IsShown)
            UpdateView();
    }

    /// <summary>If midnight has passed under the pop-up, a last chance may lie behind the button.</summary>
    private void OnPopUpClosed()
    {
        _missions.OnPopUpViewRequested();
        if (!_missions.DoesPreviousStatesHaveClaimable())
            UpdateView();
    }

    /// <summary>Whoever taps it after midnight sees how yesterday ended, and with the next tap what is new.</summary>
    private void OnButtonClick()
    {
        _missions.OnPopUpViewRequested();
        var reason = _missions.DoesPreviousStatesHaveClaimable() ? DailyMissionPopupOpenSource.LastChance : DailyMissionPopupOpenSource.LobbyIcon;
        SignalBus.Get<OpenPopUpSignal>().Invoke(new DailyMissionPopupArguments(reason, IsOfYesterday));
    }
}
