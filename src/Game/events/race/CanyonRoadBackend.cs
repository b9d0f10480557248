using System.Globalization;
using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>
/// Races of a hundred players, each of which is one player's own: the others don't react to him, so how far they get is known from the
/// start on. What he says of himself is believed.
/// </summary>
public sealed class CanyonRoadBackend : IBackendPart
{
    private const int Others = 99, Seats = 14;

    /// <summary>How often a level is won at the first try.</summary>
    private const double PassesStep = 0.8;

    private static readonly TimeSpan Length = TimeSpan.FromHours(2), Rhythm = TimeSpan.FromHours(4);

    public void AddTo(BuiltInBackend backend)
    {
        backend.Post(backend.Addresses.CanyonRoadUrl, Get);
        backend.Post(backend.Addresses.CanyonRoadJoinUrl, Join);
        backend.Post(backend.Addresses.CanyonRoadClaimUrl, Claim);
        backend.Post(backend.Addresses.CanyonRoadGetNextTournamentStartTimeUrl, TellNextStart);
    }

    private static BackendAnswer Get(BackendCall call)
    {
        var race = call.Player.Recall<Race>();
        if (!race.IsOpen)
            return BackendAnswer.Of(new { tournament_id = "" });
        if ((string?)call["tournament_id"] == race.Id)
        {
            race.MoveTo((int)call["score"]);
            call.Player.Remember(race);
        }

        return Answer(race, call);
    }

    /// <summary>Whoever is in a race already, because the last answer was lost, gets that one.</summary>
    private static BackendAnswer Join(BackendCall call)
    {
        var race = call.Player.Recall<Race>();
        if (race.IsOpen)
            return Answer(race, call);
        if (!OfferOf(race, call.Now).Has(call.Now))
            return BackendAnswer.NotAvailable;
        race = new Race { Number = race.Number + 1, IsOpen = true, Joined = new DateTimeOffset(call.Now).ToUnixTimeSeconds() };
        call.Player.Remember(race);
        return Answer(race, call);
    }

    private static BackendAnswer Claim(BackendCall call)
    {
        var race = call.Player.Recall<Race>();
        if (race.Number == 0 || (string?)call["tournament_id"] != race.Id)
            return BackendAnswer.NotAvailable;
        race.IsOpen = false;
        call.Player.Remember(race);
        return Answer(race, call);
    }

    private static BackendAnswer TellNextStart(BackendCall call)
    {
        var offer = OfferOf(call.Player.Recall<Race>(), call.Now);
        return BackendAnswer.Of(new
        {
            tournament_type = (int)call["tournament_type"],
            tournament_start_time = offer.StartTime,
            tournament_end_time = offer.FinishTime,
        });
    }

    /// <summary>When the next race can be joined. A clock that was turned back doesn't make anybody wait longer.</summary>
    private static EventWindow OfferOf(Race last, DateTime now)
    {
        var free = last.Start <= now ? last.Start + Rhythm : now;
        var run = EventCalendar.RockHop.At(now) is { } current && free < current.End ? current : EventCalendar.RockHop.Next(now);
        return run with { Start = free > run.Start ? free : run.Start };
    }

    private static BackendAnswer Answer(Race race, BackendCall call)
    {
        var window = new EventWindow(race.Id, race.Start, race.Start + Length);
        var others = Cast.Of(window, Others).ConvertAll(player =>
            (Player: player, Reached: Cast.StepsOf(player, window, CanyonRoadService.TopStep, PassesStep)));
        var rocks = new Dictionary<string, object>();
        var pictures = new Dictionary<string, string>();
        List<(OtherPlayer Player, int Reached)> seated = [];
        for (int step = 0; step <= CanyonRoadService.TopStep; step++)
        {
            // Whoever sat on the rock before keeps his place; the others move up.
            var here = others.FindAll(other => other.Reached >= step);
            seated = [.. seated.Where(here.Contains).Union(here).Take(Seats)];
            foreach (var (player, _) in seated)
                pictures[player.PublicId] = player.PictureFor(call.Player);
            rocks[step.ToString(CultureInfo.InvariantCulture)] = new
            {
                all_user_ids = seated.ConvertAll(other => other.Player.PublicId),
                loser_user_ids = seated.FindAll(other => other.Reached == step && step < CanyonRoadService.TopStep).ConvertAll(other => other.Player.PublicId),
                total_user_count = here.Count + 1,
            };
        }

        return BackendAnswer.Of(new
        {
            tournament_id = race.Id,
            tournament_type = (int)call["tournament_type"],
            start_time = window.StartTime,
            finish_time = window.FinishTime,
            is_finished = window.End <= call.Now,
            is_claimed = !race.IsOpen,
            user_score = race.Score,
            user_max_score = race.Highest,
            user_details_by_steps = rocks,
            players_images = pictures,
        });
    }

    /// <summary>The player's last race.</summary>
    internal sealed class Race
    {
        /// <summary>Counts up, so that no id comes back when the clock is turned back.</summary>
        public int Number { get; set; }

        public long Joined { get; set; }

        /// <summary>Until it is claimed, however long ago it ended.</summary>
        public bool IsOpen { get; set; }

        public int Score { get; set; }

        public int Highest { get; set; }

        internal string Id => string.Create(CultureInfo.InvariantCulture, $"race-{Number}-{Joined}");

        internal DateTime Start => DateTimeOffset.FromUnixTimeSeconds(Joined).UtcDateTime;

        internal void MoveTo(int score) => (Score, Highest) = (score, Math.Max(Highest, score));
    }
}
