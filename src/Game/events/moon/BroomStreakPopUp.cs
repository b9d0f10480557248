using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.BroomStreak;

public sealed class BroomStreakPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public BroomStreakPopUpArguments(BroomStreakSource source) => (Name, BroomStreakSource) = (nameof(BroomStreakPopUp), source);

    public BroomStreakSource BroomStreakSource { get; }
}

/// <summary>
/// The climb, as the player saw it last; then what has happened since. Chests are paid before they open on the screen, so nothing is lost
/// when it is closed in between.
/// </summary>
public sealed class BroomStreakPopUp(BroomStreakService streak, IPopUpService popUps) : ScreenPopUp<BroomStreakPopUpArguments>
{
    private const float BankLowerEnd = 6.9f, ContinueX = 1.1f, ContinueY = -8, HeadlineY = 7.9f, RaysWidth = 19, RaysX = 1.2f, RaysY = 2.4f;
    private const double Comes = 0.5, RewardsAreSeen = 1.6;

    private BroomStreakView _broomStreakView = null!;
    private GameObject _result = null!;

    protected override string Title => "Moon Ride";

    protected override string Information => nameof(BroomStreakInfoPopUp);

    /// <summary>The cat is on the moon, or the time is up.</summary>
    private bool IsOver => streak.BroomStreakStateService.GetPopUpState() == BroomStreakPopUpState.Result;

    protected override GameObject Background()
    {
        _broomStreakView = new BroomStreakView(
            Arguments.BroomStreakSource == BroomStreakSource.TryAgain ? streak.GetViewModelsBeforeFallDown() : streak.GetLastSeenViewModels(),
            hasTooltips: ContextsContainer.IsHomeContext);
        return _broomStreakView.Sky.Object;
    }

    protected override GameObject Content()
    {
        Head.On(Bank(), BankLowerEnd);
        _result = new GameObject("Result");
        _result.SetActive(false);
        return _broomStreakView.Object.Add(_result);
    }

    protected override void OnShow()
    {
        EventSender.Instance.SendBroomStreakImpression(Arguments.BroomStreakSource);
        streak.MarkShowedCurrentCircleProgressBarFillRatioAndOpenedPopUp();
        Head.CountDown(streak.GetEndDate(), OnTimeIsUp);
        if (Arguments.BroomStreakSource == BroomStreakSource.TryAgain)
            ShowFall();
        else
            Show(streak.BroomStreakStateService.GetPopUpState());
    }

    /// <summary>A mask over the whole sky is dear, and once the screen stands the window does its work.</summary>
    protected override Sequence Come(GameObject panel) => base.Come(panel).AppendCall(() => _broomStreakView.Sky.Cut.IsEnabled = false);

    protected override Sequence Go(GameObject panel)
    {
        _broomStreakView.Sky.Cut.IsEnabled = true;
        return base.Go(panel);
    }

    private static GameObject Bank()
    {
        const float Height = 2.5f;
        return new GameObject("Bank").At(0, View.Y / 2 - Height / 2).Add(
            new GameObject("Above").At(0, Height / 2).With(new FillsAbove { Color = Engine.Rendering.Color.Hex(0xF4ECFF) }),
            Filling(Tiled("events/moon/bank", View.X, Height), isHigh: false));
    }

    private void Show(BroomStreakPopUpState state)
    {
        int seen = streak.GetLastSeenWinCount(), wins = streak.GetWinCount();
        Head.HasButtons = !IsOver;
        _broomStreakView.Initialize(seen, IsOver);
        if (state is BroomStreakPopUpState.FirstShowEver or BroomStreakPopUpState.FirstShow)
            streak.MarkEventIntroduced();
        else
            streak.GiveRewardsAndCacheLastSeenWinCount();
        if (state == BroomStreakPopUpState.FirstShowEver)
            ShowFirst().Forget();
        else
            Climb(seen, wins).Forget();
    }

    private async Task ShowFirst()
    {
        using (HoldTouches())
            if (!await _broomStreakView.PlayFirstShowEverAnimations().Wait())
                return;
        await popUps.OpenPopupAsync(new PopUpArguments { Name = nameof(BroomStreakInfoPopUp) });
        TellNextChest();
    }

    /// <summary>Whatever happens on the way, a result can be left.</summary>
    private async Task Climb(int seen, int wins)
    {
        bool isNextTold = false;
        try
        {
            using (HoldTouches())
                isNextTold = await Rise(seen, wins);
            if (wins > seen && streak.IsCurrentWinCountHasChest())
                await World.Current.Time.Delay(RewardsAreSeen);
        }
        finally
        {
            Head.HasButtons = !IsOver; // the clock may have been set right on the way
            if (IsOver)
                ShowResult();
            else if (!isNextTold)
                TellNextChest();
        }
    }

    /// <summary>The next chest tells at once what it holds, if it is in sight already.</summary>
    private async Task<bool> Rise(int seen, int wins)
    {
        var climb = wins > seen ? _broomStreakView.MainRaiseAnimation(wins, IsOver).Wait() : Task.CompletedTask;
        await World.Current.Time.Delay(Comes);
        bool isNextTold = !IsOver && !streak.IsCurrentWinCountHasChest() && _broomStreakView.IsInSight(streak.GetNextChest()) && TellNextChest();
        await climb;
        return isNextTold;
    }

    private void ShowFall()
    {
        _broomStreakView.Initialize(streak.GetLastSeenWinCountBeforeFallDown());
        streak.GiveRewardsAndCacheLastSeenWinCount();
        var hold = HoldTouches();
        Sequence.On(_broomStreakView.Object)
            .Append(_broomStreakView.OpenMissedChests())
            .Append(_broomStreakView.FallToStep(streak.GetWinCount()))
            .OnComplete(hold.Dispose);
    }

    private bool TellNextChest()
    {
        if (IsDestroyed || !TakesTouches)
            return false;
        _broomStreakView.OpenTopChestToolbar(streak.GetNextChest());
        return true;
    }

    /// <summary>The event may end while the player looks at it.</summary>
    private void OnTimeIsUp()
    {
        streak.BroomStreakStateService.UpdateState();
        if (IsAtRest && Arguments.BroomStreakSource != BroomStreakSource.TryAgain)
            ShowResult();
    }

    private void ShowResult()
    {
        if (_result.IsActive || IsDestroyed || !TakesTouches)
            return;
        Head.HasButtons = false;
        var button = MainButton("Continue", Claim);
        _result.Add(new GameObject("Continue").At(ContinueX, ContinueY).With(button)); // beside the height scale
        if (streak.IsReachedMaxWinCount())
            Celebrate();
        _result.SetActive(true);
        Sequence.On(_result).Append(button.Object.ScaleTo(1, 0.3f).From(0).With(Ease.OutBack));
    }

    private void Celebrate()
    {
        Head.Object.SetActive(false);
        var words = Headline("To the moon!");
        _result.Add(words.Object.At(0, HeadlineY), Petals());
        var rays = Rays(RaysWidth);
        _broomStreakView.Sky.Object.Add(rays.Object.At(RaysX, RaysY)); // behind the moon
        rays.SpriteRenderer.Alpha = 0;
        rays.SpriteRenderer.FadeTo(0.45f, 0.6f);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.LogoPopUp);
        Sequence.On(words.Object).Append(words.Object.ScaleTo(1, 0.4f).From(0).With(Ease.OutBack))
            .InsertCall(0.3f, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.Fireworks));
    }

    private void Claim()
    {
        streak.ClaimEvent();
        Close();
    }
}
