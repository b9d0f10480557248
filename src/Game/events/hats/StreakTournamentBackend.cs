using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Home.Leaderboards;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Each player has a parade of a whole week, and the next one begins with the claim. The others are under way already.</summary>
public sealed class StreakTournamentBackend : IBackendPart
{
    private const int Others = 49;

    /// <summary>Whoever loses every fifth level ends in the middle with 5 levels a day, at rank 9 with 10, third with 15, first with 20.</summary>
    private const int MostHats = 400;

    public void AddTo(BuiltInBackend backend)
    {
        var at = backend.Addresses;
        backend.Post(at.StreakLeaderboardGetUrl, call => Answer(call, EventCalendar.HatParade.OwnOf(call.Player, call.Now)));
        backend.Post(at.StreakLeaderboardClaimUrl, call => Answer(call, EventCalendar.HatParade.ClaimOwn(call.Player, call.Now)));
        backend.Post(at.SetStreakUrl, SetHats);
    }

    private static BackendAnswer SetHats(BackendCall call)
    {
        var run = EventCalendar.HatParade.OwnOf(call.Player, call.Now);
        if (run.Has(call.Now))
            call.Player.Remember(new Hats { Run = run.Id, Count = Math.Max(HatsOf(call.Player, run), (int)call["points"]) });
        return BackendAnswer.Done;
    }

    private static int HatsOf(BackendPlayer player, EventWindow run) => player.Recall<Hats>() is var hats && hats.Run == run.Id ? hats.Count : 0;

    private static BackendAnswer Answer(BackendCall call, EventWindow run) => BackendAnswer.Of(new
    {
        Players = LocalRanks.Of<StreakLeaderBoardPlayer>(call, run, Others, MostHats, HatsOf(call.Player, run)),
        startTime = run.StartTime,
        finishTime = run.FinishTime,
        isClaimed = false,
        isFinished = run.End <= call.Now,
    });

    private sealed class Hats
    {
        public string Run { get; set; } = "";

        public int Count { get; set; }
    }
}
