using Engine.Hosting;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.KeyBlaze;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>Players of Key Lane who do anything at any moment, with a sum of everything kept beside the game's own.</summary>
public sealed class KeyLaneRulesTests : GameRun
{
    private static readonly EventWindow First = EventCalendar.KeyLane.Next(new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc));

    /// <summary>All that doors pay. Of lives it is the time without limit that counts.</summary>
    private static readonly CurrencyType[] Paid =
        [CurrencyType.Coin, CurrencyType.Life, CurrencyType.Undo, CurrencyType.Shuffle, CurrencyType.SuperUndo, CurrencyType.Magnet];

    /// <summary>What is told of each event to report, as far as it can be counted.</summary>
    private static readonly Dictionary<string, string[]> Told = new()
    {
        ["gae_started"] = ["event_id"],
        ["key_collected"] = ["event_id", "key_count", "multiplier_amount", "levelType", "total_key_collected", "current_step_rank", "current_step_need"],
        ["gae_step_completed"] = ["event_id", "completed_step_rank", "completed_step_need", "multiplier_amount", "levelType", "total_key_collected"],
        ["gae_completed"] = ["event_id", "total_key_collected"],
        ["gae_finished"] = ["event_id", "total_key_collected", "last_step_rank"],
    };

    private readonly List<string> _reports = [];
    private readonly List<string> _expectedReports = [];
    private readonly Dictionary<string, int> _savedKeys = []; // of all events
    private Dictionary<CurrencyType, int> _before = [];
    private Random _chance = new(0);
    private DateTime _end;
    private string _event = "";
    private string _last = "";
    private int _events, _keys, _doors, _streak, _saves, _prizes;
    private bool _isShown, _isEndSeen, _isPrizeWaiting;

    protected override string OnlyEvent => "events/keys";

    private static KeyBlazeService Lane => ContextsContainer.Get<KeyBlazeService>();

    private static KeyBlazeDataService Data => ContextsContainer.Get<KeyBlazeDataService>();

    private static KeyBlazeStateType State => ContextsContainer.Get<KeyBlazeStateService>().GetState();

    private static List<KeyBlazeRewardStepModel> Ladder => ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.KeyBlazeConfigModel.RewardSteps;

    private bool IsOn => _isShown && _event.Length > 0 && Clock.UtcNow < _end;

    private bool IsOver => _doors == Ladder.Count && _isEndSeen;

    [Fact]
    public void The_ladder_ends_with_one_large_gift()
    {
        var doors = new FirebaseConfigPersistenceService("1.0").GetDefaultConfigs().KeyBlazeConfigModel.RewardSteps;
        Assert.Equal((17, 240), (doors.Count, doors.Sum(door => door.NeededKeyCount)));
        Assert.NotEqual(CurrencyType.Chest, doors[^1].RewardModel.CurrencyType);
        Assert.True(doors[^1].NeededKeyCount > 25, "the best win would open two doors at once, and nobody would see the grand prize alone");
    }

    /// <summary>Wins and losses at home or on the way, levels cut off, and the event's end at any moment. Each save holds all that was won, once.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_door_is_paid_once_and_all_numbers_agree(int seed)
    {
        Begin(seed);
        for (int level = 0; level < (_prizes > 0 ? 800 : 5000); level++)
        {
            bool isWon = PlayLevel();
            if (_chance.Next(_isShown ? 12 : 2) == 0)
                GoHome(isWon);
            else
                ContextsContainer.Get<RewardService>().PayBeforeShown(); // "Next level"
            Check();
        }

        Assert.InRange(_events, 4, 60);
        Assert.InRange(_prizes, 1, 60);
        Assert.InRange(_saves, 500, int.MaxValue);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void Nothing_is_lost_or_paid_twice_when_the_game_is_killed_after_any_level(int seed)
    {
        Begin(seed);
        LiveThrough(
            Enumerable.Range(0, 30),
            _ =>
            {
                PlayLevel(isKilled: true);
                if (_chance.Next(2) == 0)
                    ContextsContainer.Get<RewardService>().PayBeforeShown();
            },
            _ =>
            {
                StartAnew();
                Hear();
                _isShown = true; // it greeted the player
                Check();
            },
            isKilled: true, arrive: null, _ => Watch());
    }

    private void Begin(int seed)
    {
        _chance = new Random(seed);
        Start(40, null, _ => Watch());
        Clock.Advance(First.Start.AddHours(1) - Clock.UtcNow);
        Inventory.EarnLimitless(CurrencyType.Life, TimeSpan.FromDays(360)); // longer than these lives, so that whatever is added is added to the end
        Host.Step();
        _before = SavedGifts();
        Ask();
        Assert.Equal(First.Id, _event);
        GoHome(isWon: false);
        Check();
    }

    /// <summary>Hears what is reported, and looks at each save: a game that is killed now would find it.</summary>
    private void Watch()
    {
        LocalReports.Current.Written += report =>
        {
            if (Told.TryGetValue(report.Name, out string[]? told))
                _reports.Add(Line(report.Name, [.. told.Select(name => report.Values.First(value => value.Key == name).Value)]));
        };
        World.Current.Settings.Written += CheckSave;
    }

    /// <summary>The purse holds what is behind all open doors.</summary>
    private void CheckSave()
    {
        if (_before.Count == 0)
            return;
        _saves++;
        var lane = new SaveLoad<KeyBlazeModel>("KeyBlazeModel").Load();
        if ((lane.CachedLiveOpModel ?? lane.PausedLiveOpModel) is { } run)
            _savedKeys[run.TournamentId] = lane.ProgressBarRewardScore;
        var expected = new Dictionary<CurrencyType, int>(_before);
        foreach (int keys in _savedKeys.Values)
            for (int door = 0; door < Ladder.Count && keys >= KeysFor(door + 1); door++)
                foreach (var gift in Ladder[door].RewardModel is { Rewards: { } inside } ? inside : [Ladder[door].RewardModel])
                    expected[gift.CurrencyType] += gift.IsDurationBased() ? (int)gift.TimeSpan.TotalMinutes : gift.Amount;
        Assert.Equal(expected, SavedGifts());
    }

    private bool PlayLevel(bool isKilled = false)
    {
        MayPass(100);
        int end = _chance.Next(10);
        if (end > 1)
            Win((LevelDifficultyType)_chance.Next(3));
        else if (end == 1)
            Lose();
        else
            CutOff(isKilled);
        MayPass(100);
        if (isKilled)
            return end > 1; // the next start asks
        BuiltInBackend.Current.Suffer(
            _chance.Next(20) switch
            {
                0 => BackendTrouble.Offline,
                1 => BackendTrouble.NotAvailable,
                2 => BackendTrouble.Garbage,
                3 => BackendTrouble.Says("""{ "event_id": "" }"""), // only this ends it; when it comes back, it goes on where it was
                _ => null,
            },
            BuiltInBackend.Current.Addresses.GetKeyBlazeUrl);
        Ask();
        return end > 1;
    }

    /// <summary>As after two minutes of play: the end of a level asks the backend.</summary>
    private void Ask()
    {
        Lane.IntervalUpdate();
        SignalBus.Get<LevelWinSignal>().Announce();
        Game.Run(0.1);
        Hear();
    }

    /// <summary>Now and then hours or days pass, in which the event may end.</summary>
    private void MayPass(int odds)
    {
        if (_chance.Next(_event.Length > 0 ? odds : 5) == 0)
            Clock.Advance(TimeSpan.FromHours(_chance.Next(1, 100)));
    }

    private void Win(LevelDifficultyType difficulty)
    {
        bool counts = IsOn && !IsOver;
        int keys = difficulty switch { LevelDifficultyType.Hard => 3, LevelDifficultyType.SuperHard => 5, _ => 1 } * (_streak + 1);
        Assert.Equal(keys, Lane.CalculateCollectedKeyCount(difficulty));
        Lane.OnLevelWon(difficulty);
        if (!counts)
            return;
        Assert.Equal(_keys, Data.GetLastSeenRewardScore()); // only the last win is played at home
        _isEndSeen = _doors == Ladder.Count;
        Expect("key_collected", _event, keys, _streak + 1, difficulty, _keys + keys, _doors + 1, _doors < Ladder.Count ? KeysFor(_doors + 1) - _keys : 0);
        (_keys, _streak) = (_keys + keys, Math.Min(4, _streak + 1));
        int doors = _doors;
        for (; _doors < Ladder.Count && _keys >= KeysFor(_doors + 1); _doors++)
            Expect("gae_step_completed", _event, _doors + 1, Ladder[_doors].NeededKeyCount, _streak + 1, difficulty, _keys);
        if (doors == _doors || _doors < Ladder.Count)
            return;
        Expect("gae_completed", _event, _keys);
        _isPrizeWaiting = true;
    }

    private void Lose()
    {
        Lane.OnLevelLost();
        (_streak, _isEndSeen) = (0, _doors == Ladder.Count);
    }

    private void CutOff(bool isKilled)
    {
        Player.SetIsLevelInProgress(true);
        _streak = 0;
        if (isKilled)
            return;
        Game.Host.Await(new PreBootstrapHomeContextCommand().ExecuteAsync());
        ContextsContainer.Get<RewardService>().ApplyAllPending();
        Lane.CacheLastSeenProgressBarValues();
        StartAnew();
    }

    /// <summary>Whatever waited to be seen is paid, and home has no win to play.</summary>
    private void StartAnew() => (_isEndSeen, _isPrizeWaiting) = (_doors == Ladder.Count, false);

    /// <summary>Another event begins anew.</summary>
    private void Hear()
    {
        string id = Lane.Run?.EventId ?? "";
        if (id == _event)
            return;
        if (_event.Length > 0)
            Expect("gae_finished", _event, _keys, _doors + 1);
        _event = id;
        if (id.Length == 0)
            return;
        Expect("gae_started", id);
        _end = Lane.GetEndDate();
        if (id == _last)
            return;
        _last = id;
        _events++;
        (_keys, _doors, _streak, _isShown, _isEndSeen) = (0, 0, 0, false, false);
    }

    /// <summary>Sees there what there is to see, and takes it.</summary>
    private void GoHome(bool isWon)
    {
        bool isSeen = false;
        SignalBus.Get<ContextChangedSignal>().Announce();
        _isShown |= Clock.UtcNow < _end && _event.Length > 0;
        var steps = new StepSequence([() => isWon ? new TryPlayKeyBlazeProgressBarAnimationOnLobbyReturnCommand() : new TryPlayKeyBlazeTutorialCommand()])
            .Run();
        string[] leadsOn = ["Got it", "Tap to claim", "Collect", "ui/button-close"];
        for (int wait = 0; !steps.IsCompleted; wait++)
        {
            Assert.True(wait < 200, Game.ToString());
            MayPass(500);
            Game.Run(0.2);
            isSeen |= ContextsContainer.Get<IPopUpService>().GetPopUp<RewardPopup>()?.Object.GetAllBelow<Label>()
                .Any(label => label.Text == "You have opened every door!") == true;
            if (Array.Find(leadsOn, Game.HasButton) is { } button)
                Game.TapButton(button);
        }

        Assert.Equal((_isPrizeWaiting, false), (isSeen, Lane.HasGifts));
        _prizes += isSeen ? 1 : 0;
        StartAnew();
    }

    private void Check()
    {
        Game.Host.Step(); // saves
        bool isPlayed = IsOn && !IsOver;
        Assert.Equal(
            (_event, _keys, _streak, _doors, isPlayed),
            (Lane.Run?.EventId ?? "", Data.GetRewardScore(), Data.GetStreakMultiplierIndex(), Lane.GetStepIndexInRewards(),
                State == KeyBlazeStateType.InProgress));
        Assert.Equal(isPlayed && _streak > 0 && _doors < Ladder.Count, Lane.ShouldShowAreYouSure());
        Assert.Equal(_expectedReports, _reports);
        _reports.Clear();
        _expectedReports.Clear();
    }

    private void Expect(string name, params object[] values) => _expectedReports.Add(Line(name, values));

    private static string Line(string name, params ReadOnlySpan<object> values) => string.Join(' ', [name, .. values]);

    /// <summary>All that so many doors need.</summary>
    private static int KeysFor(int doors) => Ladder.Take(doors).Sum(door => door.NeededKeyCount);

    private static Dictionary<CurrencyType, int> SavedGifts() =>
        Paid.ToDictionary(type => type, type => type == CurrencyType.Life ? SavedMinutesOfLives() : Saved(type));

    private static int SavedMinutesOfLives()
    {
        const int Life = (int)CurrencyType.Life;
        var purse = new SaveLoad<InventoryModel>("InventoryModel").Load();
        return (int)(purse.LimitlessCurrencyEndDateByType[Life] + purse.PendingLimitlessCurrencyByType.GetValueOrDefault(Life)
            - DateTime.UnixEpoch).TotalMinutes;
    }
}
