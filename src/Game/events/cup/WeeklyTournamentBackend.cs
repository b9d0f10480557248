using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Home.Leaderboards;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>Each player has a cup of a whole week, and the next one begins with the claim. The others are under way already.</summary>
public sealed class WeeklyTournamentBackend : IBackendPart
{
    private const int Others = 49;

    /// <summary>Whoever loses every fifth level ends at rank 22 with 5 levels a day, 10 with 10, third with 15, first with 20.</summary>
    private const int MostPoints = 120;

    public void AddTo(BuiltInBackend backend)
    {
        var at = backend.Addresses;
        backend.Post(at.GetWeeklyLeaderboardUrl, call => Answer(call, (int)call["progress"], EventCalendar.WeeklyCup.OwnOf(call.Player, call.Now)));
        backend.Post(at.ClaimWeeklyLeaderboardUrl, call => Answer(call, (int)call["Progress"], EventCalendar.WeeklyCup.ClaimOwn(call.Player, call.Now)));
        backend.Post(at.SetWeeklyScoreUrl, SetScore);
    }

    /// <summary>A device that had no network tells of its last wins after the end. They count until the result was told.</summary>
    private static BackendAnswer SetScore(BackendCall call)
    {
        var run = EventCalendar.WeeklyCup.OwnOf(call.Player, call.Now);
        var score = ScoreOf(call.Player, run);
        if (run.Id == (string?)call["tournament_id"] && !score.IsTold)
            score.Points = Math.Max(score.Points, (int)call["points"]);
        call.Player.Remember(score);
        return BackendAnswer.Done;
    }

    private static BackendAnswer Answer(BackendCall call, int progress, EventWindow run)
    {
        if (progress < 1)
            return BackendAnswer.NotAvailable;
        var score = ScoreOf(call.Player, run);
        score.IsTold = run.End <= call.Now;
        call.Player.Remember(score);
        return BackendAnswer.Of(new
        {
            tournamentID = run.Id,
            Players = LocalRanks.Of<WeeklyLeaderBoardPlayer>(call, run, Others, MostPoints, score.Points),
            startTime = run.StartTime,
            finishTime = run.FinishTime,
            isClaimed = false,
            isFinished = score.IsTold,
        });
    }

    private static Score ScoreOf(BackendPlayer player, EventWindow run) =>
        player.Recall<Score>() is var score && score.Tournament == run.Id ? score : new Score { Tournament = run.Id };

    private sealed class Score
    {
        public string Tournament { get; set; } = "";

        public int Points { get; set; }

        public bool IsTold { get; set; }
    }
}
