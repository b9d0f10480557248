using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.MagicLab;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>The kitchen without its pictures, fed by news as other events tell them.</summary>
public sealed class PotionKitchenRulesTests : KitchenTest
{
    private static readonly MagicLabTaskType[] Types = [SuperHard, Door, Hats, Height];

    /// <summary>Each stage has hats and a door.</summary>
    [Theory]
    [InlineData("h3", 1, "1", "task 1 in 1")]
    [InlineData("h3 d2", 2, "2", "task 1 in 1, task 1 in 1, stage 1")]
    [InlineData("h9 d4", 3, "2 2 2", "task 1 in 3, task 1 in 3, stage 3, completed")]    // the last one is told
    [InlineData("d4 d1 h2", 1, "1 1 1", "task 1 in 3")]                                   // nothing falls
    [InlineData("h9 d3", 3, "2 2 1", "task 1 in 3, task 1 in 2, stage 2")]
    public void News_count_in_all_stages_at_once(string news, int current, string done, string reports)
    {
        Start(60);
        Begin(Event("one", Stage(1, (Hats, 3), (Door, 2)), Stage(2, (Hats, 5), (Door, 3)), Stage(3, (Hats, 7), (Door, 4))));
        foreach (string each in news.Split(' '))
            Tell(each[0] == 'h' ? Hats : Door, each[1] - '0');
        Assert.Equal((current, done),
            (Lab.GetCurrentStage(), string.Join(' ', Enumerable.Range(1, 3).Select(Lab.GetCompletedTaskCountInStage).Where(count => count > 0))));
        Assert.Equal(reports, string.Join(", ", Reports));
    }

    [Fact]
    public void What_was_reached_before_the_lab_began_counts()
    {
        Start(60, features: game =>
        {
            game.ReachedForLab[Door] = () => 4;
            game.ReachedForLab[Height] = () => throw new InvalidOperationException("no wind");
        });
        ExpectFailure("no wind");
        Begin(Event("one", Stage(1, (Door, 3), (Height, 5)), Stage(2, (Door, 6))));
        Assert.Equal([3, 0, 4], Run.Stages.SelectMany(stage => stage.MagicLabTaskModels).Select(task => task.CurrentAmount));
    }

    /// <summary>News count before the player has ever seen the kitchen. Only a chest is then a reason to tell of its end.</summary>
    [Theory]
    [InlineData(2, false, MagicLabStateType.ClaimedAndTimeIsUp)]
    [InlineData(3, false, MagicLabStateType.TimeIsUp)]
    [InlineData(2, true, MagicLabStateType.TimeIsUp)]
    public void It_tells_of_its_end_who_knows_it_or_has_won_a_chest(int hats, bool isKnown, MagicLabStateType end)
    {
        Start(60);
        Begin(Event("one", Stage(1, (Hats, 3))));
        Tell(Hats, hats);
        if (isKnown)
            Lab.SyncLastSeen();
        Clock.Advance(Lab.GetEndDate() - Clock.UtcNow);
        Assert.Equal((end, end == MagicLabStateType.TimeIsUp), (State.GetState(), State.ShouldShowAlertView()));
    }

    /// <summary>So no later stage is ever finished first.</summary>
    [Fact]
    public void Each_stage_that_ships_asks_for_all_that_the_one_before_asked_and_more()
    {
        Start(60);
        BuiltInBackend.Current.Suffer(null, BuiltInBackend.Current.Addresses.GetMagicLab);
        Lab.TryFetchCurrentEvent();
        Host.Run(0.1);
        Assert.Equal(MagicLabEventInfoResponse.MostStages, Run.Stages.Count);
        Assert.All(Run.Stages.Zip(Run.Stages.Skip(1)), pair => Assert.All(pair.First.MagicLabTaskModels, task =>
            Assert.Contains(pair.Second.MagicLabTaskModels, next =>
                next.MagicLabTaskType == task.MagicLabTaskType && next.RequiredAmount > task.RequiredAmount)));
    }

    /// <summary>Where the kitchen has no room for it, and where the stages don't count from 1.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("1 2 3 4 5 6")]
    [InlineData("2 3")]
    [InlineData("1 1")]
    [InlineData("1 3")]
    public void An_event_that_cannot_be_played_does_not_begin(string stages)
    {
        Start(60);
        ExpectFailure("has no room");
        Answer(Event("odd", [.. stages.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(id => Stage(int.Parse(id, null), (Hats, 3)))]));
        Assert.Equal(MagicLabStateType.NoCachedEvent, State.GetState());
        Answer(Event("odd", Stage(1, (Hats, 1), (Hats, 2), (Hats, 3), (Hats, 4), (Hats, 5))));
        Assert.Equal(MagicLabStateType.NoCachedEvent, State.GetState());
        Begin(Event("good", Stage(1, (Hats, 3))));
    }

    /// <summary>
    /// Progress in any order, chests claimed or left, an end at any moment, and answers of all kinds. After each write the files must agree,
    /// so that a game which is killed there neither loses nor doubles a chest.
    /// </summary>
    [Fact]
    public void Whatever_happens_each_chest_is_paid_once()
    {
        const int Events = 300;
        Start(60);
        ExpectFailure("has no room");
        int writes = 0, settled = Coins;
        string last = "";
        World.Settings.Written += () =>
        {
            if (new SaveLoad<MagicLabModel>("MagicLabModel").Load().CacheModel is not { } run)
                return;
            var purse = new SaveLoad<InventoryModel>("InventoryModel").Load();
            int claimed = run.EventId == last ? 0 : run.Stages.Where(stage => stage.IsClaimed).Sum(Worth);
            Assert.Equal(settled + claimed,
                purse.CurrencyAmountByType[(int)CurrencyType.Coin] + purse.PendingCurrencyAmountByType.GetValueOrDefault((int)CurrencyType.Coin));
            writes++;
        };
        var chance = new Random(1);
        for (int i = 0; i < Events; i++)
        {
            string answer = RandomEvent($"event-{i}", chance);
            Begin(answer);
            int[] done = new int[6];
            var amounts = new Dictionary<(int, int), int>();
            bool isOver = false;
            for (int step = chance.Next(25); step > 0 && !isOver; step--, Host.Step())
                switch (chance.Next(9))
                {
                    case < 5:
                        var (type, amount) = (Types[chance.Next(4)], chance.Next(1, 6));
                        Tell(type, amount);
                        foreach (var (stage, task, place) in Run.Stages.SelectMany(stage =>
                            stage.MagicLabTaskModels.Select((task, place) => (stage, task, place))).Where(each => each.task.MagicLabTaskType == type))
                            amounts[(stage.Id, place)] = type is Hats or SuperHard
                                ? amounts.GetValueOrDefault((stage.Id, place)) + amount
                                : Math.Max(amounts.GetValueOrDefault((stage.Id, place)), amount);
                        break;
                    case 5:
                        int claimed = chance.Next(7);
                        Assert.Equal(IsDone(claimed) && done[claimed]++ == 0, Lab.TryClaimStage(claimed));
                        break;
                    case 6:
                        Lab.SyncLastSeen();
                        break;
                    case 7 when i % 4 == 0:
                        Answer(chance.Next(2) == 0 ? RandomEvent($"late-{i}", chance) : Nonsense(chance)); // while one runs nothing begins
                        Assert.Equal($"event-{i}", Lab.GetEventId());
                        break;
                    default:
                        isOver = chance.Next(3) == 0;
                        break;
                }

            bool isEarly = State.GetPopUpState() == MagicLabPopUpState.Result && chance.Next(2) == 0;
            if (!isEarly)
                Clock.Advance(Lab.GetEndDate() - Clock.UtcNow);
            Tell(Hats, isEarly ? 0 : 100); // too late
            Assert.Equal(MagicLabPopUpState.Result, State.GetPopUpState());
            int owed = Run.Stages.Where(stage => IsDone(stage.Id)).Sum(Worth);
            Lab.ClaimEvent();
            Host.Step();
            Assert.Equal(Run.Stages.Where(stage => IsDone(stage.Id)).Select(stage => stage.Id),
                Run.Stages.Where(stage => stage.IsClaimed).Select(stage => stage.Id));
            ContextsContainer.Get<RewardService>().ApplyAllPending();
            Host.Step();
            Assert.Equal(settled + owed, Coins);
            (settled, last) = (Coins, Lab.GetEventId());
            if (isEarly)
                Clock.Advance(Lab.GetEndDate() - Clock.UtcNow);
            if (i % 4 > 0)
                continue;
            Answer(answer); // it is over, and was settled
            Clock.Advance(TimeSpan.FromHours(-1)); // also when the clock goes wrong
            Answer(answer);
            Clock.Advance(TimeSpan.FromHours(1));
            Answer(Nonsense(chance));
            Assert.Equal((last, true), (Lab.GetEventId(), Run.IsClaimed));

            bool IsDone(int stageId) => Run.Stages.Find(stage => stage.Id == stageId) is { } stage
                && stage.MagicLabTaskModels.Select((task, place) => amounts.GetValueOrDefault((stageId, place)) >= task.RequiredAmount).All(isDone => isDone);
        }

        Assert.InRange(writes, 4 * Events, int.MaxValue);
    }

    /// <summary>Each of them looks a little like an event, and none can be played.</summary>
    private string Nonsense(Random chance)
    {
        string right = Event("odd", Stage(1, (Hats, 3)));
        string[] wrong =
        [
            "", "{}", "null", "[]", "<html>", """{ "eventId": "" }""", """{ "eventId": "odd", "stages": [] }""", right[..^9], right.Replace("odd", ""),
            right.Replace("finishTime\": 1", "finishTime\": -1"), Event("odd"), Event("odd", "null"), Event("odd", """{ "id": 1 }""", """{ "id": 3 }"""),
            Event("odd", "7"), Event("odd", """{ "id": 1, "magicLabTaskModels": [null] }"""), Event("odd", """{ "id": 1, "rewardModels": [null] }"""),
            Event("odd", Stage(1, (Hats, 1)), Stage(1, (Hats, 2))),
        ];
        return wrong[chance.Next(wrong.Length)];
    }

    private static int Worth(MagicLabStage stage) => stage.RewardModel.Rewards!.Sum(reward => reward.Amount);

    private string RandomEvent(string id, Random chance) => Event(id, [.. Enumerable.Range(1, chance.Next(1, 6)).Select(stage => Stage(
        stage, [.. Enumerable.Range(0, chance.Next(1, 5)).Select(_ => (Types[chance.Next(4)], chance.Next(1, 8)))]))]);
}
