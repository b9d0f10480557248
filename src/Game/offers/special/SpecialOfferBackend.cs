using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Home.SpecialOffer;

/// <summary>The looks take turns, each with a larger package than the one before, and each is sold once to a player.</summary>
public sealed class SpecialOfferBackend : IBackendPart
{
    /// <summary>What the backend knows of a player.</summary>
    private sealed class Bought
    {
        public string EventId { get; set; } = "";
    }

    private static readonly object[] Packages =
    [
        Package("offer_pool_day", 40, 3500, 3, undos: 5, shuffles: 3, magnets: 3, superUndos: 2),
        Package("offer_magic_night", 45, 9000, 6, undos: 8, shuffles: 6, magnets: 6, superUndos: 6),
        Package("offer_sea_breeze", 50, 15000, 10, undos: 12, shuffles: 10, magnets: 10, superUndos: 8),
    ];

    public void AddTo(BuiltInBackend backend)
    {
        backend.Post(backend.Addresses.SpecialOfferGetUrl, Answer);
        backend.Post(backend.Addresses.SpecialOfferClaimUrl, call =>
        {
            call.Player.Remember(new Bought { EventId = (string)call["event_id"]! });
            return Answer(call);
        });
    }

    private static BackendAnswer Answer(BackendCall call)
    {
        if (EventCalendar.SpecialOffer.At(call.Now) is not { } run)
            return BackendAnswer.NotAvailable;
        int look = (int)((run.Start - EventCalendar.SpecialOffer.FirstStart) / EventCalendar.SpecialOffer.Period) % Packages.Length;
        return BackendAnswer.Of(new
        {
            event_id = run.Id,
            event_start_time = run.StartTime,
            event_end_time = run.FinishTime,
            is_finished = false,
            is_claimed = call.Player.Recall<Bought>().EventId == run.Id,
            segmented_offer_package = Packages[look],
            ui_type = look + 1,
            segment = "everyone",
        });
    }

    private static object Package(string product, int discount, int coins, int hours, int undos, int shuffles, int magnets, int superUndos) => new
    {
        iapProductId = product,
        iapProductDiscountAmount = discount,
        rewardModels = new object[]
        {
            new { currencyType = CurrencyType.Coin, amount = coins },
            new { currencyType = CurrencyType.Life, timeSpan = TimeSpan.FromHours(hours) },
            new { currencyType = CurrencyType.Magnet, amount = magnets },
            new { currencyType = CurrencyType.Undo, amount = undos },
            new { currencyType = CurrencyType.Shuffle, amount = shuffles },
            new { currencyType = CurrencyType.SuperUndo, amount = superUndos },
        },
    };
}
