using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Modules.Contexts.Home.Journey;

/// <summary>
/// The road on its page. Whenever the page comes in sight it shows how far the player is; a gift or poster that was just reached is then
/// played from the moment before.
/// </summary>
public sealed class JourneyController : Component
{
    private const float PauseBeforeGift = 0.75f, PauseBeforePoster = 0.5f, PauseAfter = 0.35f;
    private const float BeforeGift = -0.1f;

    /// <summary>The last thing that the player has reached, and the next one; -1 where there is none.</summary>
    public readonly record struct ClaimInfo(int LastClaimedItemIndex, int LastClaimedItemLevel, int FirstNotClaimedItemLevel, int FirstNotClaimedItemIndex);

    public required ListView<IJourneyItemViewModel> Rows { get; init; }

    public required JourneyProgressBarController ProgressBar { get; init; }

    public required JourneyProgressIndicatorController Indicator { get; init; }

    private static List<IJourneyItemViewModel> Road => ContextsContainer.Get<JourneyService>().GetJourneyViewModel().JourneyViewModels;

    private static int Level => ContextsContainer.Get<IPlayerService>().GetLevel();

    public static ClaimInfo GetClaimInfo(IReadOnlyList<IJourneyItemViewModel> road)
    {
        var (last, lastLevel) = (-1, -1);
        for (int i = road.Count - 1; i >= 0; i--)
        {
            if (!road[i].IsClaimed)
                return new(last, lastLevel, road[i].Level, i);
            (last, lastLevel) = (i, road[i].Level);
        }

        return new(last, lastLevel, -1, -1);
    }

    /// <summary>The player drives past the last gift that was reached.</summary>
    public Sequence PlayRewardClaimAnimations()
    {
        int last = Road.FindIndex(item => item is RewardViewModel { IsClaimed: true });
        var claim = BeginClaim(last, PauseBeforeGift);
        if (Rows.ElementAt(last) is JourneyRewardElementView gift)
            claim.Join(gift.PlayClaimAnimations());
        return EndClaim(claim);
    }

    /// <summary>The player reaches the poster, and its lock falls.</summary>
    public Sequence PlayPosterClaimAnimations()
    {
        int last = GetClaimInfo(Road).LastClaimedItemIndex;
        var claim = BeginClaim(last, PauseBeforePoster);
        if (Rows.ElementAt(last) is JourneyPosterElementView poster)
            claim.Append(poster.PlayClaimAnimations());
        return EndClaim(claim);
    }

    protected override void OnCreated()
    {
        SignalBus.Get<JourneyProgressUpdatedSignal>().Subscribe(OnProgressUpdated);
        SignalBus.Get<JourneyNewRewardsGeneratedSignal>().Subscribe(ShowRoad);
        SignalBus.Get<PosterSelectedSignal>().Subscribe(OnPosterSelected);
        Rows.Fill(Road);
    }

    protected override void OnEnabled()
    {
        ShowProgress();
        if (Indicator.Object.IsActive)
            Indicator.EnableViewAnimated();
    }

    private void OnProgressUpdated(bool isClaimComing)
    {
        if (!isClaimComing)
            ShowProgress();
    }

    private void OnPosterSelected(PosterViewModel poster) => Rows.Refresh();

    private void ShowRoad()
    {
        Rows.Fill(Road);
        ShowProgress();
    }

    private void ShowProgress()
    {
        Rows.Refresh();
        var info = GetClaimInfo(Road);
        Rows.MoveTo(info.FirstNotClaimedItemIndex);
        ProgressBar.Reset(HeightOf(Road.Count - 1) - JourneyPage.HeightOf(Road[^1]) / 2);
        ProgressBar.SetProgressBarPosition(CalculateProgressBarPosition(info));
        UpdateIndicatorView();
    }

    /// <summary>From the moment before the player came to a thing. What he has reached beyond it is not given away.</summary>
    private Sequence BeginClaim(int index, float pause)
    {
        Indicator.DisableView();
        Rows.MoveTo(index);
        ProgressBar.SetProgressBarPosition(StartOf(index) + BeforeGift);
        var info = GetClaimInfo(Road);
        return Sequence.On(Object).AppendInterval(pause).Append(ProgressBar.SetProgressBarPositionTween(
            index == info.LastClaimedItemIndex ? CalculateProgressBarPosition(info) : EndOf(index)));
    }

    private Sequence EndClaim(Sequence claim) => claim
        .AppendCall(() =>
        {
            UpdateIndicatorView();
            Indicator.EnableViewAnimated();
        })
        .AppendInterval(PauseAfter);

    private void UpdateIndicatorView()
    {
        Indicator.Object.SetActive(Level > 1);
        Indicator.UpdateView(ProgressBar.Car.Transform.LocalPosition.Y, Level);
    }

    /// <summary>At the last thing reached, and on from there as far as the player is on the way to the next one.</summary>
    private float CalculateProgressBarPosition(ClaimInfo info)
    {
        if (info.LastClaimedItemIndex < 0)
            return HeightOf(Road.Count - 1) - JourneyPage.HeightOf(Road[^1]) / 2 - JourneyPage.RoomOfMarker;
        float place = EndOf(info.LastClaimedItemIndex);
        int gap = Level - info.LastClaimedItemLevel;
        if (info.FirstNotClaimedItemIndex >= 0 && gap != 0)
            place += MathF.Abs(StartOf(info.FirstNotClaimedItemIndex) - place) / (info.FirstNotClaimedItemLevel - info.LastClaimedItemLevel) * gap;
        return place;
    }

    /// <summary>Where the road comes to a thing.</summary>
    private float StartOf(int index) => HeightOf(index) - JourneyPage.HeightOf(Road[index]) / 2 - JourneyPage.RoomOfMarker;

    /// <summary>Where it has passed it.</summary>
    private float EndOf(int index) => HeightOf(index) + JourneyPage.HeightOf(Road[index]) / 2 + JourneyPage.RoomOfMarker;

    /// <summary>In the content, which scrolls.</summary>
    private float HeightOf(int index) => (Rows.PlaceOf(index) - Rows.ScrollBar.TotalDisplacement).Y;
}
