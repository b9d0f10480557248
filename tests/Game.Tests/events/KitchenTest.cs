using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.MagicLab;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>Potion Kitchen without the other events: the test tells their news, and what the backend answers.</summary>
public abstract class KitchenTest : GameRun
{
    protected const MagicLabTaskType
        SuperHard = MagicLabTaskType.SuperHardLevel, Door = MagicLabTaskType.KeyBlazeStepReach, Hats = MagicLabTaskType.StreakRaceCollectFlag,
        Height = MagicLabTaskType.BroomStreakStepReach;

    protected KitchenTest()
    {
        Clock.Advance(EventCalendar.PotionKitchen.Next(Clock.UtcNow).Start.AddDays(5.6) - Clock.UtcNow); // the backend has a kitchen then, and no offer
        LocalReports.Current.Written += Note;
    }

    protected override bool HasEvents => false;

    protected static MagicLabService Lab => ContextsContainer.Get<MagicLabService>();

    protected static MagicLabStateService State => Lab.StateService;

    protected static MagicLabCacheModel Run => Lab.Run!;

    /// <summary>Which tasks and stages were completed.</summary>
    protected List<string> Reports { get; } = [];

    /// <summary>Its chest holds 2, 4, 8, 16 or 32 coins.</summary>
    protected static string Stage(int id, params (MagicLabTaskType Type, int Amount)[] tasks) => Json.Write(new
    {
        id,
        rewardModels = new[] { new { currencyType = 1, amount = 1 << id } },
        magicLabTaskModels = tasks.Select(task => new { magicLabTaskType = task.Type, requiredAmount = task.Amount }),
    });

    protected static void Tell(MagicLabTaskType type, int amount) => SignalBus.Get<LabNewsSignal>().Invoke(type, amount);

    /// <summary>It lasts two minutes.</summary>
    protected string Event(string id, params string[] stages)
    {
        long now = new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();
        return $$"""{ "eventId": "{{id}}", "startTime": {{now}}, "finishTime": {{now + 120}}, "stages": [{{string.Join(',', stages)}}] }""";
    }

    protected void Answer(string answer)
    {
        BuiltInBackend.Current.Suffer(BackendTrouble.Says(answer), BuiltInBackend.Current.Addresses.GetMagicLab);
        Lab.TryFetchCurrentEvent();
        Host.Run(0.1);
    }

    protected void Begin(string answer)
    {
        Answer(answer);
        Assert.False(Run.IsClaimed);
    }

    private void Note(LocalReport report)
    {
        var values = report.Values.ToDictionary();
        if (report.Name == "mission_garage_task_completed")
            Reports.Add($"task {values["current_stage"]} in {values["completed_task_stage"]}");
        else if (report.Name == "mission_garage_stage_completed")
            Reports.Add($"stage {values["completed_stage"]}");
        else if (report.Name == "mission_garage_completed")
            Reports.Add("completed");
    }
}
