using Engine.Animation;
using Engine.Hosting;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Hats that were won since the player was last at home fly to their button.</summary>
public sealed class TryShowStreakTournamentHatsCommand : HomeStep
{
    private readonly StreakTournamentService _tournament = ContextsContainer.Get<StreakTournamentService>();
    private Tween? _flight;

    /// <summary>The list is asked for as soon as the player is at home: the next step may show it.</summary>
    public override void Initialize(CancellationToken cancellationToken, LevelAndLevelConfigModel? lastWinLevelAndLevelConfigModel)
    {
        base.Initialize(cancellationToken, lastWinLevelAndLevelConfigModel);
        _tournament.TryFetchCurrentEvent();
    }

    public override bool IsSkippable() => true;

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        int hats = _tournament.GetAddedHatCountForAnimation();
        _tournament.ResetAddedHatCountForAnimation();
        _flight = Home?.Object.GetBelow<StreakTournamentLobbyButton>()?.PlayCollectableAnimation(hats);
        if (_flight is not null)
            await _flight.Wait();
    }

    protected override void CleanUp() => _flight?.Kill();
}

/// <summary>The list opens by itself: with a result, and for the first time of all, when its explanation follows.</summary>
public abstract class ShowStreakTournament(StreakTournamentOpenedSource source) : HomeStep
{
    private readonly StreakLeaderboardStateService _state = ContextsContainer.Get<StreakLeaderboardStateService>();

    /// <summary>As what the first one is shown.</summary>
    protected abstract StreakTournamentStateType FirstShow { get; }

    /// <summary>Nothing else may follow: the player has seen enough.</summary>
    protected bool HasShown { get; private set; }

    public override bool IsSkippable() => !IsDue();

    public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (!IsDue())
            return Task.CompletedTask;
        HasShown = true;
        return _state.GetState() == StreakTournamentStateType.FirstShowInLifeTime
            ? ShowFirst()
            : Show(new OpenStreakLeaderBoardPopupCommand(source).ExecuteAsync());
    }

    protected virtual bool IsDue() => _state.GetState() is StreakTournamentStateType.Result or StreakTournamentStateType.FirstShowInLifeTime;

    private async Task ShowFirst()
    {
        var list = new OpenStreakLeaderBoardPopupCommand(source) { State = FirstShow }.ExecuteAsync();
        await World.Current.Time.Delay(ContextsContainer.Get<HomeAnimationsConfig>().StreakTournamentInfoPopupShowDelay);
        var explanation = Show(new PopUpArguments { Name = nameof(StreakTournamentInfoPopup) });
        await Show(list);
        await explanation;
    }
}

/// <summary>For a player who starts at home. Whoever sees his first list here has joined nothing yet that would be worth a report.</summary>
public sealed class WelcomeToStreakTournament() : ShowStreakTournament(StreakTournamentOpenedSource.HomeWelcome)
{
    protected override StreakTournamentStateType FirstShow => StreakTournamentStateType.InProgress;
}

/// <summary>After a won level, also when the player has climbed.</summary>
public sealed class TryOpenStreakTournamentPopupCommand() : ShowStreakTournament(StreakTournamentOpenedSource.HomeReturn)
{
    private readonly StreakTournamentService _tournament = ContextsContainer.Get<StreakTournamentService>();
    private readonly StreakLeaderboardStateService _state = ContextsContainer.Get<StreakLeaderboardStateService>();

    protected override StreakTournamentStateType FirstShow => StreakTournamentStateType.FirstShowInLifeTime;

    public override bool ShouldTerminateTheFlow() => HasShown;

    protected override bool IsDue() => base.IsDue() || _state.IsInProgress() && _tournament.ShouldForceOpenPopUp();
}
