using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.DailyMission;

public enum DailyMissionPopupOpenSource
{
    None = 0,
    ForcedFirstShow = 1,
    ForcedLastChance = 2,
    ForcedClaimable = 3,
    LobbyIcon = 4,
    LastChance = 5,
}

public sealed class DailyMissionPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public DailyMissionPopupArguments(DailyMissionPopupOpenSource openReason, bool shouldShowLastSnapShoot = false) =>
        (Name, OpenReason, ShouldShowLastSnapShoot) = (nameof(DailyMissionsPopUp), openReason, shouldShowLastSnapShoot);

    public DailyMissionPopupOpenSource OpenReason { get; }

    /// <summary>How the day before ended, if nothing of it is left to claim.</summary>
    public bool ShouldShowLastSnapShoot { get; }
}

/// <summary>Three missions and a chest: today's, or what was left of the day before. What it shows when it opens it shows until it closes.</summary>
public sealed class DailyMissionsPopUp(DailyMissionService missions, DailyMissionDataService data, RewardService rewards)
    : PopUp<DailyMissionPopupArguments>
{
    private const string Square = "posters/square";
    private const float BigStage = 5.9f, BigChest = 4.4f, IntoGround = 0.45f;
    private const float CoinAnimationDelay = 0.25f, ProgressBarAnimationDelay = 0.35f;

    private readonly List<DailyMissionView> _dailyTaskViews = [];
    private DailyMissionPopUpViewModel _shown;
    private PanelView _panel = null!;
    private BonusTaskView? _bonusTaskView;

    private bool IsBonusReached => _shown.Bonus.StateType == DailyMissionStepState.Claimable;

    /// <summary>A last chance has the time of the new day.</summary>
    private bool IsOver => _shown.IsSnapshot || missions.IsLocalTimeIsUp();

    private string LastChanceType => IsBonusReached ? "bonus" : "regular";

    private string CompleteReason => _shown.IsLastChance ? "last_chance" : "regular";

    protected override UIElement Build()
    {
        missions.OnPopUpViewRequested();
        _shown = missions.GetPopUpViewModelAndUpdateData(Arguments.ShouldShowLastSnapShoot);
        _panel = Panel("Daily missions", IsBonusReached && _shown.IsLastChance ? LastChest() : Missions()).WithClose(Close);
        if (_shown.IsLastChance)
            HangTicket();
        if (IsOver)
            _panel.WithTimer(Amount("icons/clock", "Over", 0.9f));
        else
            _panel.WithTimer(TimeLeft(missions.GetEndDate()));
        if (IsBonusReached || _shown.Count(DailyMissionStepState.Claimable) == 0)
            return _panel;
        var coins = CurrencyCounters.Coins().Object.At(CurrencyCounters.CoinsX, CurrencyCounters.Y);
        return new GameObject("Missions").Add(_panel.Object, coins).Add(new BasicUIElement(View));
    }

    protected override void OnShow()
    {
        if (_shown.IsLastChance)
            SignalBus.Get<CloseDailyMissionLobbyButton>().Invoke();
        if (!_shown.IsLastChance && !_shown.IsSnapshot)
            data.SetFirstShow(false);
        bool isForced = Arguments.OpenReason
            is DailyMissionPopupOpenSource.ForcedFirstShow or DailyMissionPopupOpenSource.ForcedLastChance or DailyMissionPopupOpenSource.ForcedClaimable;
        if (isForced)
            Chime();
        EventSender.Instance.SendDailyMissionPopupImpressionEvent(isForced ? "forced" : "lobby_icon", _shown);
        if (Arguments.OpenReason is DailyMissionPopupOpenSource.ForcedLastChance or DailyMissionPopupOpenSource.LastChance)
            EventSender.Instance.SendDailyMissionLastChanceImpressionEvent(LastChanceType, _shown);
    }

    protected override void OnHide() => SignalBus.Get<DailyMissionPopUpClosedSignal>().Invoke();

    /// <summary>The coins stand still.</summary>
    protected override Sequence Come(GameObject panel) => PopUpMotion.Come(_panel.Object);

    protected override Sequence Go(GameObject panel) => PopUpMotion.Go(_panel.Object);

    /// <summary>Over the picture, half below the title.</summary>
    private void HangTicket()
    {
        const int BelowTitle = 2;
        var ticket = Picture("events/daily/ticket", 3.5f).With(Text("Last chance!", new TextLook(0.46f, TextLook.Plain(0x9C3F12)), 2.2f), 0.16f, 0.12f);
        ticket.Transform.LocalEulerAngles = new Vector3(0, 0, 9);
        _panel.Hang(ticket, new(-1, 1), new(1.85f, -1.6f));
        ticket.Object.Parent!.SetSiblingIndex(BelowTitle);
    }

    private UIElement[] LastChest()
    {
        var picture = Picture(BonusTaskView.ChestOf(_shown.Bonus.RewardModel), BigChest);
        var chest = Room(BigChest, picture.Size.Y - 2 * IntoGround).With(picture);
        return
        [
            Stage(BigStage, Mood.Hard, chest),
            DailyMissionView.Done($"Beat {BonusTaskView.Levels(_shown.Bonus.NeededWinCount)} in a row!", out _),
            BonusButton(picture),
        ];
    }

    private Button BonusButton(UIElement chest)
    {
        var claim = MainButton("Claim", static () => { });
        Connect(claim, _shown.Bonus, chest);
        World.Current.Backstage.Prepare(Backdrop(Square)).Forget(); // the chest opens there
        return claim;
    }

    private UIElement[] Missions()
    {
        foreach (var step in _shown.StepViewModels.SkipLast(1))
            _dailyTaskViews.Add(new DailyMissionView(step, Connect));
        if (_shown.IsLastChance)
            return [Stage(BonusTaskView.StageHeight, Mood.Hard, HeroCar("orange", 4)), Text("You forgot something yesterday."), .. _dailyTaskViews];
        _bonusTaskView = new BonusTaskView(_shown.Bonus, IsOver);
        UIElement[] all = [_bonusTaskView.Picture, _bonusTaskView.Description, .. _dailyTaskViews];
        return IsBonusReached ? [.. all, BonusButton(_bonusTaskView.Chest)] : all;
    }

    private void Connect(Button button, DailyMissionStepViewModel step, UIElement reward)
    {
        var claim = new DailyMissionClaimButton { Button = button, RewardPosition = reward.Transform };
        claim.SetMissionIndex(step.StepIndex);
        claim.OnButtonClicked += OnClaimButtonClicked;
        button.Object.Add(claim);
    }

    /// <summary>After midnight these are not today's any more: a last chance takes their place.</summary>
    private void OnClaimButtonClicked(int claimedStepIndex, Vector3 rewardPosition)
    {
        if (!_shown.IsLastChance && _shown.EventId != missions.GetCurrentEventId())
        {
            Close();
            SignalBus.Get<OpenPopUpSignal>().Invoke(new DailyMissionPopupArguments(DailyMissionPopupOpenSource.ForcedLastChance));
            return;
        }

        if (claimedStepIndex == DailyMissionService.BonusIndex)
            ClaimBonusMission(rewardPosition).Forget();
        else
            ClaimDefaultMission(claimedStepIndex, rewardPosition);
        SignalBus.Get<OnDailyMissionClaimedSignal>().Invoke();
    }

    private void ClaimDefaultMission(int index, Vector3 position)
    {
        EventSender.Instance.SendDailyMissionStepCompletedEvent(CompleteReason, index, _shown);
        Pay(index);

        // In the same call: of two quick claims each carries its own.
        var coins = rewards.GiveCoinRewardWithAnimation(position, CurrencyEarnReason.DailyMission);
        HoldFor(Sequence.Free().Lasting().Insert(CoinAnimationDelay, coins));
        _dailyTaskViews[index].PlayClaimedStateChangeAnimation(_shown.StepViewModels[index]);
        if (_bonusTaskView?.PlayStepIncreaseAnimation(_shown.Bonus, ProgressBarAnimationDelay) is { } unlocking)
            HoldFor(unlocking);
    }

    /// <summary>Meanwhile only other claims answer.</summary>
    private void HoldFor(Tween motion)
    {
        var hold = HoldTouches();
        hold.AllowOnly<DailyMissionClaimButton>();
        motion.OnComplete(hold.Dispose).OnKill(hold.Dispose);
    }

    /// <summary>The chest jumps out of the panel, which is gone then; the pop-up stays until all has landed.</summary>
    private async Task ClaimBonusMission(Vector3 position)
    {
        EventSender.Instance.SendDailyMissionBonusCompletedEvent(CompleteReason, _shown.EventId);
        SignalBus.Get<CloseDailyMissionLobbyButton>().Invoke();
        Pay(DailyMissionService.BonusIndex);
        _panel.Object.SetActive(false);
        Dimmer.FadeTo(0, PopUpMotion.DimOut).After(2 * PopUpMotion.DimIn); // the scene behind the chest is dark by then
        try
        {
            await rewards.GiveBulkRewards(CurrencyEarnReason.DailyMission, RewardShow.FromChest(missions.GetBonusReward().ChestType) with
            {
                Title = "Congratulations", ComesFrom = position, Scenery = Square,
            });
        }
        finally
        {
            Close(); // nothing of it is left to be pressed
        }
    }

    /// <summary>A last chance leaves today's missions as they are.</summary>
    private void Pay(int index)
    {
        if (!_shown.IsLastChance)
        {
            missions.ClaimInProgressStep(index);
            missions.GetInProgressViewModels(); // this is the list that is shown
            return;
        }

        EventSender.Instance.SendDailyMissionLastChanceRewardClaimEvent(LastChanceType, _shown);
        missions.GiveStepRewards(index);
        _shown.StepViewModels[index] = _shown.StepViewModels[index] with { StateType = DailyMissionStepState.Claimed };
    }
}
