using System.Diagnostics.CodeAnalysis;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.CanyonRoad;

public sealed class CanyonRoadPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public CanyonRoadPopUpArguments(CanyonRoadImpressionSource source) => (Name, ImpressionSource) = (nameof(CanyonRoadPopUp), source);

    public CanyonRoadImpressionSource ImpressionSource { get; }
}

/// <summary>
/// The rocks as the player last saw them, then the last hop or the fall. It looks the same at home and in play. What was shown counts as
/// seen from the first moment on, so it may be closed at any time.
/// </summary>
public sealed class CanyonRoadPopUp(CanyonRoadService race, IPopUpService popUps) : ScreenPopUp<CanyonRoadPopUpArguments>
{
    private CanyonRoadView _view = null!;

    protected override string Title => "Rock Hop";

    protected override string Scenery => "events/race/cove";

    protected override string Information => nameof(CanyonRoadInfoPopUp);

    protected override GameObject Content() => (_view = new CanyonRoadView(race)).Object;

    protected override void OnShow()
    {
        EventSender.Instance.SendCanyonRoadImpression(Arguments.ImpressionSource);
        var state = race.StateService.GetPopUpState();
        if (state == CanyonRoadPopUpState.Result)
            SetResult();
        else if (state is CanyonRoadPopUpState.FirstShowEver or CanyonRoadPopUpState.FirstShow or CanyonRoadPopUpState.InProgress)
            SetRoad();
        if (Arguments.ImpressionSource == CanyonRoadImpressionSource.ScoreIncreased && state != CanyonRoadPopUpState.Result)
        {
            Head.HasButtons = false;
            _view.Foot.ShowButton("Tap To Continue", Close);
        }

        if (state is CanyonRoadPopUpState.FirstShowEver or CanyonRoadPopUpState.FirstShow)
            race.MarkEventIntroduced();
        if (state == CanyonRoadPopUpState.FirstShowEver)
            Guard.RunAsync(PlayFirstShowEverAnimations).Forget();
        race.UpdateLastSeen();
        if (race.StateService.IsEventFinished())
            race.TryFetchCurrentEvent(); // for a gate of which nobody knows yet who else is there
    }

    private void SetRoad()
    {
        Head.CountDown(race.GetEndDate(), race.StateService.UpdateState);
        if (race.IsScoreIncreasedSinceLastSeen())
        {
            var (previous, passed) = race.GetViewModelsInPreviousScore();
            _view.InitializeForStepIncrease(previous, passed, race.GetScore() - 1);
        }
        else
        {
            _view.InitializeForIdle(race.GetViewModelsInCurrentScore().All, race.GetScore());
        }
    }

    private void SetResult()
    {
        if (race.DidPlayerWin())
        {
            _view.Foot.ShowButton("Tap To Claim", Close);
            _view.PlayerHasLanded += Celebrate;
            var (previous, passed) = race.GetViewModelsInPreviousScore();
            _view.InitializeForWin(previous, passed, race.GetScore() - 1);
        }
        else
        {
            _view.Foot.ShowButton("Tap To Continue", Close);
            var (all, passed) = race.GetViewModelsInMaxScore();
            _view.InitializeForLose(all, passed, race.GetMaxScoreReached());
        }
    }

    private void Celebrate()
    {
        Object.Add(Petals().With(new SortingGroup { Layer = Layers.Flat, Order = 1 }));
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WinScreen);
    }

    private async Task PlayFirstShowEverAnimations()
    {
        const double LooksAround = 0.9;
        using (HoldTouches())
            await World.Current.Time.Delay(LooksAround);
        if (TakesTouches && !IsDestroyed)
            await popUps.OpenPopupAsync(new PopUpArguments { Name = nameof(CanyonRoadInfoPopUp) });
    }
}
