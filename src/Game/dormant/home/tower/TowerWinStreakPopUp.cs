using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Engine.Scenes;
using Engine.Time;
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
public sealed class TowerWinStreakPopUp(TowerWinStreakService streak, IPopUpService popUps) : ScreenPopUp<TowerWinStreakPopUpArguments>
{
    private const float ContinueX = 1.1f, ContinueY = -8;

    private static readonly BroomStreakAnimationsConfig Tower = new()
    {
        BetweenStops = 3.8f, CatX = 0.2f, StopX = 3.1f, LowestY = -7.9f, AboveTop = 6.1f,
        Stop = ("events/tower/ledge-shut", "events/tower/ledge"), StopY = -0.2f, EndsOnMoon = false, MainStepUnlockScale = 1.5f,
    };

    private BroomStreakView _towerView = null!;

    protected override string Title => "Bell Tower";

    protected override string Scenery => "events/tower/tower";

    protected override string Information => nameof(TowerWinStreakInfoPopup);

    protected override GameObject Content() =>
        (_towerView = new BroomStreakView(streak.GetLastSeenViewModels(), ContextsContainer.IsHomeContext, Tower, new TowerCatView())).Object;

    protected override void OnShow()
    {
        Head.CountDown(streak.GetEndDate(), () => { });
        streak.MarkShowedCurrentCircleProgressBarFillRatioAndOpenedPopUp();
        if (Arguments.TowerWinStreakSource == BroomStreakSource.TryAgain)
        {
            _towerView.Initialize(streak.GetLastSeenWinCountBeforeReset());
            _towerView.FallToStep(0).OnComplete(HoldTouches().Dispose);
            return;
        }

        var state = streak.StateService.GetPopUpState();
        bool isFirst = state == BroomStreakPopUpState.FirstShowEver, hasRisen = streak.IsWinStreakIncreasedSinceLastSeen();
        _towerView.Initialize(streak.GetLastSeenWinCount());
        if (isFirst || state == BroomStreakPopUpState.FirstShow)
            streak.MarkEventIntroduced();
        streak.GiveRewardsAndCacheLastSeenWinCount();
        if (!isFirst && !hasRisen)
        {
            Rest(state);
            return;
        }

        var hold = HoldTouches();
        (isFirst ? _towerView.PlayFirstShowEverAnimations() : _towerView.MainRaiseAnimation(streak.GetWinCount(), resultsView: false)).OnComplete(() =>
        {
            hold.Dispose();
            if (isFirst)
                Explain().Forget();
            else
                Rest(state);
        });
    }

    private void Rest(BroomStreakPopUpState state)
    {
        if (state == BroomStreakPopUpState.Result)
            ShowResult();
        else if (!streak.IsCurrentWinCountHasChest())
            TellNextChest();
    }

    private async Task Explain()
    {
        await popUps.OpenPopupAsync(new PopUpArguments { Name = Information });
        if (!IsDestroyed)
            TellNextChest();
    }

    private void TellNextChest() => _towerView.OpenTopChestToolbar(streak.GetNextMainStepButReturnMaxIfPlayerReached());

    private void ShowResult()
    {
        Head.HasButtons = false;
        _towerView.Object.Add(new GameObject("Continue").At(ContinueX, ContinueY).With(Kit.MainButton("Continue", () =>
        {
            streak.ClaimEvent();
            Close();
        })));
    }
}
