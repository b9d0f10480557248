using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>On the tab that leads to the leaderboards: the player's rank has changed since he looked.</summary>
public sealed class WeeklyNewFeatureAlertView : Component
{
    private readonly GameObject _badge = Kit.Badge().Object;

    protected override void OnCreated()
    {
        Object.Add(_badge);
        UpdateView();
        SignalBus.Get<WeeklyTournamentSeenByUserSignal>().Subscribe(UpdateView);
        SignalBus.Get<WeeklyTournamentLeaderboardDataFetchedSignal>().Subscribe(UpdateView);
    }

    private void UpdateView() => _badge.SetActive(ContextsContainer.Get<WeeklyTournamentStateService>().ShouldShowNewFeatureAlertView());
}
