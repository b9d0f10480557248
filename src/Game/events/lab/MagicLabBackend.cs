using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Home.Events;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>Tells which event there is now, what its stages ask for and what their chests hold.</summary>
public sealed class MagicLabBackend : IBackendPart
{
    private const MagicLabTaskType
        Hats = MagicLabTaskType.StreakRaceCollectFlag, Door = MagicLabTaskType.KeyBlazeStepReach,
        SuperHard = MagicLabTaskType.SuperHardLevel, Height = MagicLabTaskType.BroomStreakStepReach;

    /// <summary>Each asks for all that the one before asked, and more: so no later stage is finished first.</summary>
    private static readonly object[] Stages =
    [
        Stage(1, [Coins(150), One(CurrencyType.Undo)], (Hats, 25), (Door, 2)),
        Stage(2, [Coins(300), One(CurrencyType.Magnet), Lives("00:30:00")], (Hats, 70), (Door, 4), (SuperHard, 1), (Height, 5)),
        Stage(3, [Coins(500), One(CurrencyType.Shuffle), Lives("01:00:00")], (Hats, 130), (Door, 6), (SuperHard, 2), (Height, 8)),
        Stage(4, [Coins(600), One(CurrencyType.SuperUndo), One(CurrencyType.Magnet)], (Hats, 210), (Door, 8), (SuperHard, 3), (Height, 11)),
        Stage(5, [Coins(1000), One(CurrencyType.SuperUndo), One(CurrencyType.Shuffle), Lives("01:00:00")], (Hats, 300), (Door, 10), (SuperHard, 5),
            (Height, 15)),
    ];

    public void AddTo(BuiltInBackend backend) => backend.Post(backend.Addresses.GetMagicLab, call =>
        EventCalendar.PotionKitchen.At(call.Now) is { } run
            ? BackendAnswer.Of(new
            {
                eventId = run.Id,
                tournamentType = (int)call["event_type"],
                startTime = run.StartTime,
                finishTime = run.FinishTime,
                segment = "everyone",
                stages = Stages,
            })
            : BackendAnswer.NotAvailable);

    private static object Stage(int id, object[] rewards, params (MagicLabTaskType Type, int Amount)[] tasks) => new
    {
        id,
        rewardModels = rewards,
        magicLabTaskModels = tasks.Select(task => new { magicLabTaskType = (int)task.Type, requiredAmount = task.Amount }),
    };

    private static object Coins(int amount) => new { currencyType = (int)CurrencyType.Coin, amount };

    private static object One(CurrencyType booster) => new { currencyType = (int)booster, amount = 1 };

    private static object Lives(string timeSpan) => new { currencyType = (int)CurrencyType.Life, timeSpan };
}
