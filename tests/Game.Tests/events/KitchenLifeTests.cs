using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.Home.BroomStreak;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.KeyBlaze;
using Modules.Contexts.Home.MagicLab;
using Modules.Contexts.Home.StreakTournament;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>Potion Kitchen among all other events, which fill it, in the hands of somebody who plays, stays away and comes back as he likes.</summary>
public sealed class KitchenLifeTests : GameRun
{
    private const MagicLabTaskType
        SuperHard = MagicLabTaskType.SuperHardLevel, Door = MagicLabTaskType.KeyBlazeStepReach, Hats = MagicLabTaskType.StreakRaceCollectFlag,
        Height = MagicLabTaskType.BroomStreakStepReach;

    private static readonly string[] Troubles = ["on", "late", "empty", "garbage", "off", "500"];

    private readonly Dictionary<MagicLabTaskType, int> _reached = [];
    private readonly List<string> _claimed = [];
    private string _event = "";
    private int _coins;

    public KitchenLifeTests() => Clock.Advance(EventCalendar.PotionKitchen.Next(Clock.UtcNow).Start.AddHours(5) - Clock.UtcNow);

    protected override bool HasMissions => true;

    private static MagicLabService Lab => ContextsContainer.Get<MagicLabService>();

    private static int HatCount => ContextsContainer.Get<StreakTournamentDataService>().GetCurrentHatCount();

    /// <summary>What the others say of themselves is added up beside it, and so is every coin.</summary>
    [Theory]
    [InlineData(1, 24, false)]
    [InlineData(2, 16, true)]
    public void The_other_events_fill_it_and_each_chest_is_paid_once(int seed, int steps, bool isKilled)
    {
        var chance = new Random(seed);
        Listen();
        Start(60);
        Play("accept");
        _coins = Coins;
        LiveThrough(Enumerable.Range(1, steps), step => Act(step == steps ? -1 : chance.Next(16), chance), _ => Check(), isKilled, features: _ => Listen());
    }

    private void Act(int choice, Random chance)
    {
        BeginAnew();
        switch (choice)
        {
            case -1 when Lab.Run is { IsClaimed: false } run:
                Play("home\naccept");
                Clock.Advance(Lab.GetEndDate() - Clock.UtcNow);
                Play("wait 3\naccept\nopen lab\naccept");
                Assert.Equal(run.Stages.Where(stage => stage.IsComplete()), run.Stages.Where(stage => stage.IsClaimed));
                break;
            case < 9:
                Win();
                break;
            case 9 when Lives > 1:
                Play("next\nlose");
                break;
            case 10:
                Play($"home\naccept\nlater {chance.Next(1, 90)}h\nwait 6\naccept");
                break;
            case 11:
                BuiltInBackend.Current.Suffer(BackendTrouble.Parse(Troubles[chance.Next(Troubles.Length)]), BuiltInBackend.Current.Addresses.GetMagicLab);
                break;
            case 12:
                Play("home\naccept\nopen lab\naccept");
                break;
            default:
                Play("home\naccept");
                break;
        }
    }

    private void Win()
    {
        Play("next");
        bool counts = Lab.Run is { IsClaimed: false } && Lab.GetRemainingSeconds() > 0;
        int hats = HatCount;
        var difficulty = ContextsContainer.Get<ILevelModelService>().GetLevelDifficulty(Player.GetLevel());
        Play("win");
        if (!counts)
            return;
        _reached[Hats] += HatCount - hats;
        _reached[SuperHard] += difficulty == LevelDifficultyType.SuperHard ? 1 : 0;
        Reach();
    }

    /// <summary>Another event counts anew, from what Key Lane and Moon Ride have reached.</summary>
    private void BeginAnew()
    {
        if (Lab.GetEventId() == _event)
            return;
        _event = Lab.GetEventId();
        foreach (var type in Enum.GetValues<MagicLabTaskType>())
            _reached[type] = 0;
        Reach();
    }

    private void Reach()
    {
        if (ContextsContainer.Get<KeyBlazeStateService>().CanGetScoreForMagicLab())
            _reached[Door] = Math.Max(_reached[Door], ContextsContainer.Get<KeyBlazeService>().GetTotalCompletedStepCount());
        if (ContextsContainer.Get<BroomStreakStateService>().IsInProgress())
            _reached[Height] = Math.Max(_reached[Height], ContextsContainer.Get<BroomStreakService>().GetMaxWinCount());
    }

    private void Check()
    {
        BeginAnew();
        foreach (var stage in Lab.Run?.Stages ?? [])
            Assert.All(stage.MagicLabTaskModels, task =>
                Assert.Equal(Math.Min(task.RequiredAmount, _reached[task.MagicLabTaskType]), Math.Min(task.RequiredAmount, task.CurrentAmount)));
        Assert.Distinct(_claimed);
        if (ContextsContainer.IsHomeContext)
            Assert.Equal(_coins, Coins);
    }

    /// <summary>Also to a game that was started again.</summary>
    private void Listen() => LocalReports.Current.Written += report =>
    {
        var values = report.Values.ToDictionary();
        if (report.Name == "mission_garage_stage_claimed")
            _claimed.Add($"{Lab.GetEventId()}, stage {values["claimed_stage"]}");
        else if (report.Name == "earned")
            _coins += Convert.ToInt32(values["coin"], null);
        else if (report.Name == "coin_spent")
            _coins -= Convert.ToInt32(values["amount"], null);
    };
}
