using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.KeyBlaze;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>A player of Key Lane, with a sum of everything kept beside the game's own.</summary>
public sealed class KeyLaneTests : GameRun
{
    private static readonly EventWindow First = EventCalendar.KeyLane.Next(new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc));

    private static readonly CurrencyType[] Counted =
        [CurrencyType.Coin, CurrencyType.Undo, CurrencyType.Shuffle, CurrencyType.SuperUndo, CurrencyType.Magnet];

    private readonly List<LocalReport> _reports = [];
    private readonly Dictionary<CurrencyType, int> _owned = [];
    private string _event = "";
    private int _keys;
    private int _doors;
    private int _streak;
    private bool _isEndSeen;

    protected override string OnlyEvent => "events/keys";

    private static KeyBlazeService Lane => ContextsContainer.Get<KeyBlazeService>();

    private static KeyBlazeDataService Data => ContextsContainer.Get<KeyBlazeDataService>();

    private static KeyBlazeStateType State => ContextsContainer.Get<KeyBlazeStateService>().GetState();

    private static List<KeyBlazeRewardStepModel> Ladder => ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.KeyBlazeConfigModel.RewardSteps;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_door_is_paid_once_and_all_numbers_agree(int seed)
    {
        var chance = new Random(seed);
        Begin();
        int events = 1;
        for (int step = 0; step < 700; step++)
        {
            if (chance.Next(35) == 0)
                Clock.Advance(TimeSpan.FromHours(chance.Next(1, 100)));
            string before = _event;
            Act(chance);
            events += before == _event ? 0 : 1;
            Check();
        }

        Assert.InRange(events, 4, 60);
        var opened = Reported("gae_step_completed").ConvertAll(report => (report["event_id"], report["completed_step_rank"]));
        Assert.Equal(opened.Distinct(), opened);
        Assert.Equal(events, Reported("gae_started").Count);
        Assert.Equal(Data.GetKeyBlazeWinCount(), Reported("gae_completed").Count);
    }

    [Fact]
    public void Nothing_is_lost_or_paid_twice_when_the_game_is_killed_at_any_step()
    {
        var chance = new Random(5);
        Begin();
        LiveThrough(Enumerable.Range(0, 24), _ => Act(chance, isSlow: false), _ => Check(), isKilled: true);
    }

    /// <summary>The next level can be started while keys fill the bar: it begins at once, and home shows the true numbers afterwards.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.6)]
    [InlineData(1.4)]
    [InlineData(2.2)]
    [InlineData(3.5)]
    public void A_win_can_be_left_while_it_plays(double seconds)
    {
        Begin();
        Game.Run(1);
        Win(LevelDifficultyType.Regular);
        SignalBus.Get<ContextChangedSignal>().Announce();
        Assert.True(Game.HasButton("0/3"), Game.ToString());
        var steps = new StepSequence([() => new TryPlayKeyBlazeProgressBarAnimationOnLobbyReturnCommand()]);
        var run = steps.Run();
        Game.Run(seconds);
        steps.CutShort();
        Game.Run(0.1);
        Assert.True(run.IsCompleted);
        Assert.True(Game.HasButton("1/3") && Game.HasButton("x2"), Game.ToString());
        Assert.Empty(Lane.GetKeyBlazeAnimationSteps());
        Game.Run(3);
        Assert.True(Game.HasButton("1/3"));
    }

    private void Begin()
    {
        Start(40);
        Clock.Advance(First.Start.AddHours(1) - Clock.UtcNow);
        LocalReports.Current.Written += _reports.Add;
        foreach (var type in Counted)
            _owned[type] = Owned(type);
        NextEvent();
        GoHome(isWin: false);
        Hear();
        Assert.Equal((First.Id, KeyBlazeStateType.InProgress), (_event, State));
    }

    private void Act(Random chance, bool isSlow = true)
    {
        bool isWin = chance.Next(5) != 0;
        if (isWin)
            Win((LevelDifficultyType)Math.Max(0, chance.Next(6) - 3));
        else
            Lose();
        NextEvent();
        if (isSlow && chance.Next(12) == 0 || State is KeyBlazeStateType.FirstShow or KeyBlazeStateType.EnableButNotIntroduced)
            GoHome(isWin);
        else
            ContextsContainer.Get<RewardService>().PayBeforeShown(); // "Next level"
        Hear();
    }

    private void Win(LevelDifficultyType difficulty)
    {
        bool counts = State == KeyBlazeStateType.InProgress;
        int keys = difficulty switch { LevelDifficultyType.Hard => 3, LevelDifficultyType.SuperHard => 5, _ => 1 } * (_streak + 1);
        Assert.Equal(keys, Lane.CalculateCollectedKeyCount(difficulty));
        Lane.OnLevelWon(difficulty);
        if (!counts)
            return;
        _isEndSeen = _doors == Ladder.Count; // only the last win is played at home
        (_keys, _streak) = (_keys + keys, Math.Min(4, _streak + 1));
        for (; _doors < Ladder.Count && _keys >= Ladder.Take(_doors + 1).Sum(door => door.NeededKeyCount); _doors++)
            foreach (var gift in Ladder[_doors].RewardModel is { Rewards: { } inside } ? inside : [Ladder[_doors].RewardModel])
                if (!gift.IsDurationBased())
                    _owned[gift.CurrencyType] += gift.Amount;
    }

    private void Lose()
    {
        Lane.OnLevelLost();
        (_streak, _isEndSeen) = (0, _doors == Ladder.Count);
    }

    /// <summary>As after two minutes of play: the end of a level asks the backend.</summary>
    private void NextEvent()
    {
        Lane.IntervalUpdate();
        SignalBus.Get<LevelWinSignal>().Announce();
        Game.Run(0.1);
    }

    /// <summary>Another event begins anew.</summary>
    private void Hear()
    {
        if (Lane.Run is { } run && run.EventId != _event)
            (_event, _keys, _doors, _streak, _isEndSeen) = (run.EventId, 0, 0, 0, false);
    }

    /// <summary>Sees there what there is to see, and takes it.</summary>
    private void GoHome(bool isWin)
    {
        SignalBus.Get<ContextChangedSignal>().Announce();
        var steps = new StepSequence([() => isWin ? new TryPlayKeyBlazeProgressBarAnimationOnLobbyReturnCommand() : new TryPlayKeyBlazeTutorialCommand()]).Run();
        string[] leadsOn = ["Got it", "Tap to claim", "Collect", "ui/button-close"];
        for (int wait = 0; !steps.IsCompleted; wait++)
        {
            Assert.True(wait < 200, Game.ToString());
            Game.Run(0.2);
            if (Array.Find(leadsOn, Game.HasButton) is { } button)
                Game.TapButton(button);
        }

        _isEndSeen = _doors == Ladder.Count;
    }

    private void Check()
    {
        bool isOn = Lane.Run is not null && Lane.GetEndDate() > Clock.UtcNow;
        Assert.Equal((_event, _keys, _streak, _doors), (_event, Data.GetRewardScore(), Data.GetStreakMultiplierIndex(), Lane.GetStepIndexInRewards()));
        Assert.Equal(_owned, Counted.ToDictionary(type => type, Owned));
        Assert.Equal(isOn && !(_doors == Ladder.Count && _isEndSeen), State == KeyBlazeStateType.InProgress);
        Assert.Equal(isOn && _streak > 0 && _doors < Ladder.Count, Lane.ShouldShowAreYouSure());
    }

    private List<Dictionary<string, object>> Reported(string name) =>
        _reports.FindAll(report => report.Name == name).ConvertAll(report => report.Values.ToDictionary());

    private static int Owned(CurrencyType type) =>
        Inventory.GetVisibleCurrencyAmountByType(type) + Inventory.GetPendingCurrencyAmountByType(type);
}
