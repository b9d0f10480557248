using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using System.Diagnostics.CodeAnalysis;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.KeyBlaze;

public sealed class KeyBlazePopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public KeyBlazePopUpArguments(
        int totalScore, int streakMultiplierIndex, DateTime endDateTime, IReadOnlyList<int> multiplierCounts, bool isIntroduced, bool isFirstShown)
    {
        Name = nameof(KeyBlazePopUp);
        (TotalScore, StreakMultiplierIndex, EndDateTime, MultiplierCounts) = (totalScore, streakMultiplierIndex, endDateTime, multiplierCounts);
        (IsIntroduced, IsFirstShown) = (isIntroduced, isFirstShown);
    }

    public int TotalScore { get; }

    public int StreakMultiplierIndex { get; }

    public DateTime EndDateTime { get; }

    public IReadOnlyList<int> MultiplierCounts { get; }

    /// <summary>False: it explains itself.</summary>
    public bool IsIntroduced { get; }

    /// <summary>False: it shows the way to the grand prize.</summary>
    public bool IsFirstShown { get; }
}

/// <summary>The lane with all its doors, the next one in the middle.</summary>
public sealed class KeyBlazePopUp(KeyBlazeService lane, KeyBlazeDataService data, IPopUpService popUps) : ScreenPopUp<KeyBlazePopUpArguments>
{
    private const float ListTop = 6.1f, RailY = 6.7f;
    private const float ScrollTime = 0.9f, ScrollDuration = 2.2f, InfoPopupTime = 3.6f, ReturnDuration = 1.4f;

    private readonly ListView<KeyBlazeRewardElementViewModel> _doors = List(
        View.X, ListTop + View.Y / 2, door => door.IsLastReward ? 1 : 0, new ListOptions { IsReversed = true, GrowsWithWindow = true },
        () =>
        {
            var door = new KeyBlazeRewardElement();
            return new RowOf<KeyBlazeRewardElementViewModel>(door, door.SetModel);
        },
        () =>
        {
            var gate = new KeyBlazeLastRewardElement();
            return new RowOf<KeyBlazeRewardElementViewModel>(gate, gate.SetModel);
        });

    protected override string Title => "Key Lane";

    protected override string Scenery => "events/keys/lane";

    protected override string Information => nameof(KeyBlazeInfoPopUp);

    protected override GameObject Content()
    {
        var rail = KeyBlazeAreYouSureAnimationView.Create();
        rail.SetMultipliers(Arguments.MultiplierCounts);
        rail.SetPivotToIndex(Arguments.StreakMultiplierIndex);
        Head.On(new GameObject("Streak").Add(Awning(), rail.Object.At(0, RailY)), ListTop - 0.1f);
        // The rods stand behind all doors, but not behind the lane.
        return new GameObject("Doors").At(0, (ListTop - View.Y / 2) / 2).With(new SortingGroup { Layer = Layers.Flat }).With(_doors);
    }

    protected override void OnShow()
    {
        Head.CountDown(Arguments.EndDateTime, Close);
        var doors = lane.GetProgressbarAllRewards(Arguments.TotalScore);
        int next = Math.Min(lane.GetStepIndexInRewards(), doors.Count - 1);
        bool isTour = !Arguments.IsIntroduced || !Arguments.IsFirstShown;
        _doors.Fill(doors, at: isTour ? 0 : next);
        if (isTour)
            PlayTour(doors.Count - 1, next);
        data.SetIsFirstShown(true);
        if (Arguments.IsIntroduced)
            EventSender.Instance.SendKeyBlazePopupImpressionEvent();
        else
            data.SetIsIntroduced(true);
    }

    /// <summary>Behind the head, up to the window's end.</summary>
    private static GameObject Awning()
    {
        const float CurveHeight = 0.5f;
        var (dusk, viewTop) = (Color.Hex(0x3D2C70), View.Y / 2);
        var wall = Filling(Sliced("ui/white", View.X, viewTop - ListTop), isHigh: false);
        wall.SpriteRenderer.Color = dusk;
        return new GameObject("Awning").Add(
            new GameObject("Above").At(0, viewTop).With(new FillsAbove { Color = dusk }), wall.Object.At(0, (viewTop + ListTop) / 2),
            Filling(Stretched("events/keys/awning", View.X, CurveHeight), isHigh: false).Object.At(0, ListTop - CurveHeight / 2 + 0.01f));
    }

    /// <summary>From the first door up to the grand prize, and back to the next one. Who was here before may look around instead.</summary>
    private void PlayTour(int last, int next)
    {
        Chime();
        var touches = Arguments.IsIntroduced ? null : HoldTouches();
        var tour = Sequence.On(Object)
            .InsertCall(ScrollTime, () => _doors.MoveTo(last, ScrollDuration, Curve.EaseInOut))
            .InsertCall(InfoPopupTime, () =>
            {
                touches?.Dispose();
                Return(next).Forget();
            });
        if (touches is null)
            _doors.ScrollBar.OnDragged += () => tour.Kill();
    }

    /// <summary>Who sees the grand prize for the first time is told more there.</summary>
    private async Task Return(int next)
    {
        if (!Arguments.IsIntroduced)
            await popUps.OpenPopupAsync(new PopUpArguments { Name = nameof(KeyBlazeInfoPopUp) });
        if (TakesTouches && !IsDestroyed)
            _doors.MoveTo(next, ReturnDuration, Curve.EaseInOut);
    }
}
