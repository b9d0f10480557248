using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.TowerWinStreak;

public sealed class TowerWinStreakPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public TowerWinStreakPopUpArguments(BroomStreakSource source) => (Name, TowerWinStreakSource) = (nameof(TowerWinStreakPopUp), source);

    public BroomStreakSource TowerWinStreakSource { get; }
}

/// <summary>The same climb, up a tower at night.</summary>
public sealed class TowerWinStreakPopUp(TowerWinStreakService streak) : ScreenPopUp<TowerWinStreakPopUpArguments>
{
    private static readonly BroomStreakAnimationsConfig Tower = new()
    {
        BetweenStops = 3.8f, CatX = 0.2f, StopX = 3.1f, LowestY = -7.9f, AboveTop = 6.1f,
        Stop = ("events/tower/ledge-shut", "events/tower/ledge"), StopY = -0.2f, EndsOnMoon = false,
    };

    private BroomStreakView _towerView = null!;

    protected override string Title => "Bell Tower";

    protected override string Scenery => "events/tower/tower";

    protected override GameObject Content() =>
        (_towerView = new BroomStreakView(streak.GetLastSeenViewModels(), ContextsContainer.IsHomeContext, Tower, new TowerCatView())).Object;

    protected override void OnShow()
    {
        Head.CountDown(streak.GetEndDate(), () => { });
        var hold = HoldTouches();
        if (Arguments.TowerWinStreakSource == BroomStreakSource.TryAgain)
        {
            _towerView.Initialize(streak.GetLastSeenWinCountBeforeReset());
            _towerView.FallToStep(0).OnComplete(hold.Dispose);
            return;
        }

        int wins = streak.GetWinCount();
        _towerView.Initialize(streak.GetLastSeenWinCount());
        streak.GiveRewardsAndCacheLastSeenWinCount();
        _towerView.MainRaiseAnimation(wins, resultsView: false).OnComplete(hold.Dispose);
    }
}
