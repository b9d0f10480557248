using System.Globalization;
using System.Text;
using Engine.Storage;
using Modules.Contexts.Application.Backend.Local;

namespace Game.Tests.Backend;

public sealed class BuiltInBackendTests : GameTest
{
    private static BuiltInBackend Backend => BuiltInBackend.Current;

    [Fact]
    public void A_feature_answers_for_its_half_and_reads_what_was_asked()
    {
        Backend.Add(new Bakery());
        string token = Token();

        Assert.Equal((200, """{"Bread_Left":5}"""), Ask("POST", "bread", """{"loaves":2}""", token));
        Assert.Equal((200, """{"Bread_Left":3}"""), Ask("POST", "bread", """{"loaves":2}""", token));
        Assert.Equal((401, ""), Ask("POST", "bread", """{"loaves":2}""", "made-up"));

        Assert.Equal("""{"loaves":2}""", Backend.Asked(BuiltInBackend.Address + "bread")[0].Body);
    }

    /// <summary>Both call their notes "Sold". An answer comes when a crash can't take back what it tells.</summary>
    [Fact]
    public void Features_keep_their_notes_apart_and_on_disk()
    {
        Backend.Add(new Bakery());
        Backend.Add(new Fishmonger());
        string token = Token();
        Ask("POST", "bread", """{"loaves":2}""", token);
        Assert.Equal((200, """{"Fish":1}"""), Ask("POST", "fish", "{}", token));
        Assert.Equal((200, """{"Fish":2}"""), Ask("POST", "fish", "{}", token));
        string saved = File.ReadAllText(Path.Combine(World.Files.Services, "backend.json"));
        Assert.Contains("""{"Loaves":2}""", saved, StringComparison.OrdinalIgnoreCase);
        Assert.Contains("""{"Fish":2}""", saved, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Else a crash could leave the backend with a prize that was claimed, and the game without it.</summary>
    [Fact]
    public void It_hears_of_nothing_before_the_game_has_saved_it()
    {
        Backend.Add(new Bakery());
        string token = Token(), settings = Path.Combine(Path.GetDirectoryName(World.Files.Persistent)!, "settings.json");
        World.Backstage.HasHelpers = true;
        string held = Directory.CreateDirectory(settings + ".new").FullName; // as by a virus scanner

        var buying = Send("POST", "bread", """{"loaves":2}""", token);
        World.Settings.SetInt("hunger", 2);
        Host.Run(0.5);
        Assert.Empty(Backend.Players.LogIn("secret", out _).Notes);

        Directory.Delete(held);
        Host.AwaitsHelpers = true;
        Host.Await(buying);
        Assert.Contains("hunger", File.ReadAllText(settings), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("bread", """{"Loaves":2}""", "\"loaves\" is missing")]
    [InlineData("cake", "{}", "No part of the backend answers POST /cake")]
    public void Mistakes_are_reported(string path, string body, string message)
    {
        Backend.Add(new Bakery());
        Assert.InRange(Ask("POST", path, body, Token()).Status, 400, 404);
        ExpectFailure(message);
    }

    [Fact]
    public void It_suffers_what_it_is_told()
    {
        string time = Backend.Addresses.GetTime;
        Assert.Equal(200, Ask("GET", "time").Status);
        Backend.Suffer(BackendTrouble.Parse("425"), time);
        Assert.Equal((425, ""), Ask("GET", "time"));
        Backend.Suffer(BackendTrouble.Parse("garbage"));
        Assert.StartsWith("<html>", Ask("GET", "time").Body, StringComparison.Ordinal);
        Backend.Suffer(BackendTrouble.Parse("empty"));
        Assert.Equal((200, ""), Ask("GET", "time"));

        Backend.Suffer(BackendTrouble.Parse("late"));
        double before = World.Time.Now;
        Assert.Equal(200, Ask("GET", "time").Status);
        Assert.True(World.Time.Now > before + 15);

        Backend.Suffer(BackendTrouble.Parse("off"));
        Assert.Throws<HttpRequestException>(() => Ask("GET", "time"));
        Backend.Suffer(BackendTrouble.Parse("on"));
        Assert.Equal(200, Ask("GET", "time").Status);
    }

    /// <summary>Neither a file that is damaged nor one that can't be written keeps the game from its backend.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_works_without_its_file(bool isDamaged)
    {
        string path = Path.Combine(World.Files.Services, "backend.json");
        if (isDamaged)
            SafeFile.Write(path, "{\"players\":"u8);
        else
            Directory.CreateDirectory(path + ".new"); // where the file is written first
        ExpectFailure(isDamaged ? "BackendPlayers Load" : path);
        Assert.NotEmpty(Token());
    }

    /// <summary>On a full disk only an empty file would still find room.</summary>
    [Fact]
    public void What_is_written_after_a_failure_is_whole()
    {
        Backend.Add(new Bakery());
        string token = Token(), path = Path.Combine(World.Files.Services, "backend.json");
        World.Backstage.HasHelpers = Host.AwaitsHelpers = true;
        string held = Directory.CreateDirectory(path + ".new").FullName; // where the file is written first
        ExpectFailure(path);

        var first = Send("POST", "bread", """{"loaves":2}""", token);
        var second = Send("POST", "bread", """{"loaves":1}""", token);
        Host.Await(first);
        Directory.Delete(held);
        Host.Await(second);
        Assert.Contains("""{"Loaves":3}""", File.ReadAllText(path), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>What the file held before the last call is still there.</summary>
    [Theory]
    [InlineData("}]", "}|")]
    [InlineData("\"Players\"", "\"Plaxers\"")]
    [InlineData("\"Devices\"", "\"Defices\"")]
    public void Damage_to_its_file_costs_no_player(string part, string damaged)
    {
        string path = Path.Combine(World.Files.Services, "backend.json");
        Backend.Add(new Bakery());
        string token = Token();
        for (int i = 0; i < 2; i++)
            Ask("POST", "bread", """{"loaves":1}""", token);
        string whole = File.ReadAllText(path);
        Assert.Contains(part, whole);
        SafeFile.Write(path, Encoding.UTF8.GetBytes(whole.Replace(part, damaged, StringComparison.Ordinal)));

        ExpectFailure("BackendPlayers Load");
        Assert.Single(new BackendPlayers().LogIn("secret", out _).Notes);
    }

    [Fact]
    public void No_two_events_begin_on_one_evening()
    {
        var first = new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        var beginnings = EventCalendar.All.SelectMany(schedule =>
            Enumerable.Range(0, 366).Select(day => schedule.Latest(first.AddDays(day))!.Start).Distinct());

        Assert.All(beginnings.GroupBy(start => start.Date), day => Assert.Single(day));
    }

    [Fact]
    public void A_run_is_known_by_its_id_and_follows_the_one_before()
    {
        var cup = EventCalendar.WeeklyCup;
        var now = cup.At(Clock.UtcNow)!;
        Assert.True(now.Has(Clock.UtcNow));
        Assert.Equal(now.End, cup.Next(Clock.UtcNow).Start);
        Assert.Equal(now, cup.Find(now.Id));
        Assert.Null(cup.Find("keys-3"));
        Assert.Null(EventCalendar.KeyLane.At(EventCalendar.KeyLane.Latest(Clock.UtcNow)!.End)); // a pause
    }

    [Fact]
    public void The_others_collect_more_and_more_until_the_end()
    {
        var run = EventCalendar.HatParade.At(Clock.UtcNow)!;
        var others = Cast.Of(run, 30);
        Assert.Equal(others, Cast.Of(run, 30));
        Assert.Equal(30, others.Distinct().Count());

        foreach (var other in others)
        {
            var scores = Enumerable.Range(0, 8).Select(day => Cast.ScoreOf(other, run, run.Start.AddDays(day), 100)).ToList();
            Assert.Equal(scores.Order(), scores);
            Assert.InRange(scores[^1], 0, 100);
        }

        // Who begins now has many before him, and many whom he can overtake soon.
        var atFirst = others.ConvertAll(other => Cast.ScoreOf(other, run, run.Start, 100));
        Assert.InRange(atFirst.Count(score => score >= 5), 10, 20);
        Assert.InRange(atFirst.Max(), 20, 50);

        Assert.True(others.Select(other => Cast.ScoreOf(other, run, run.End, 100)).Distinct().Count() > 15);
    }

    [Theory]
    [InlineData("", "1")]
    [InlineData("1", "1")]
    [InlineData("5", "5")]
    [InlineData("fb", "")]
    public void Nobody_in_the_lists_looks_like_the_player(string chosen, string own)
    {
        var player = new BackendPlayer { Picture = chosen };
        var shown = Cast.All.Select(other => other.PictureFor(player)).Distinct().ToList();
        Assert.DoesNotContain(own, shown);
        Assert.Equal(own.Length > 0 ? 9 : 10, shown.Count);
    }

    /// <summary>Also where the clocks change, in some countries at midnight itself.</summary>
    [Theory]
    [InlineData("UTC", "UTC", 24)]
    [InlineData("Europe/Berlin", "W. Europe Standard Time", 23)]
    [InlineData("America/Los_Angeles", "Pacific Standard Time", 23)]
    [InlineData("Asia/Beirut", "Middle East Standard Time", 23)]
    public void Days_follow_each_other_at_the_players_own_midnight(string zone, string onWindows, int shortest)
    {
        Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(OperatingSystem.IsWindows() ? onWindows : zone);
        List<double> hours = [];
        for (var day = EventCalendar.DailyMissionsAt(Clock.UtcNow); hours.Count < 300;)
        {
            var next = EventCalendar.DailyMissionsAt(day.End);
            Assert.Equal((day.End, false), (next.Start, next.Id == day.Id));
            Assert.Equal(day, EventCalendar.DailyMissionsAt(day.End.AddSeconds(-1)));
            hours.Add((day.End - day.Start).TotalHours);
            day = next;
        }

        Assert.Equal(shortest, hours.Min());
    }

    [Fact]
    public void A_players_own_run_waits_to_be_claimed()
    {
        var (cup, player, now) = (EventCalendar.WeeklyCup, new BackendPlayer(), Clock.UtcNow);
        var first = cup.OwnOf(player, now);
        Assert.Equal((now, now.AddDays(7)), (first.Start, first.End));
        Assert.Equal(first, cup.ClaimOwn(player, now.AddDays(6)));
        Assert.Equal(first, cup.OwnOf(player, now.AddDays(30)));
        var next = cup.ClaimOwn(player, now.AddDays(30));
        Assert.Equal(now.AddDays(30), next.Start);
        Assert.Equal(next, cup.ClaimOwn(player, now.AddDays(30)));
    }

    /// <summary>Else a clock that was ahead would leave the player alone with one run until then.</summary>
    [Theory]
    [InlineData("2025-01-01", true)]
    [InlineData("2025-12-26", false)]
    [InlineData("2010-01-01", false)] // the clock of a machine whose battery is empty, until it is set
    public void A_players_own_run_that_lies_far_ahead_begins_anew(string later, bool isNew)
    {
        var (cup, player, now) =
            (EventCalendar.WeeklyCup, new BackendPlayer(), DateTime.SpecifyKind(DateTime.Parse(later, CultureInfo.InvariantCulture), DateTimeKind.Utc));
        var first = cup.OwnOf(player, Clock.UtcNow);
        Assert.Equal(isNew ? now : first.Start, cup.OwnOf(player, now).Start);
    }

    [Fact]
    public void The_others_fall_one_after_another_and_lie_closer_below()
    {
        var race = new EventWindow("race-7", Clock.UtcNow, Clock.UtcNow.AddHours(2));
        var steps = Cast.Of(race, 99).ConvertAll(other => Cast.StepsOf(other, race, 10, 0.8));
        Assert.InRange(steps.Count(step => step > 0), 70, 90);
        Assert.InRange(steps.Count(step => step == 10), 5, 17);

        Assert.Equal((1000, 1000), (Cast.World.Count, Cast.World.DistinctBy(other => other.Name).Count()));
        Assert.All(Cast.World, other => Assert.InRange(other.Name.Length, 2, 10));
        var levels = Cast.World.Select(other => (Now: Cast.LevelOf(other, Clock.UtcNow), Later: Cast.LevelOf(other, Clock.UtcNow.AddDays(99)))).ToList();
        Assert.All(levels, level => Assert.True(level.Later >= level.Now));
        Assert.True(levels.Count(level => level.Now <= 100) > 1.5 * levels.Count(level => level.Now is > 300 and <= 400));
        Assert.InRange(levels.Select(level => level.Now).Where(level => level is > 50 and <= 250).Distinct().Count(), 130, 200); // to be passed
    }

    private string Token()
    {
        string answer = Ask("POST", "login", """{"user_id":"secret","facebook_id":""}""").Body;
        return Newtonsoft.Json.Linq.JObject.Parse(answer).Value<string>("token")!;
    }

    private (int Status, string Body) Ask(string method, string path, string? body = null, string? token = null)
    {
        var answer = Host.Await(Send(method, path, body, token));
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return ((int)answer.StatusCode, reader.ReadToEnd());
    }

    private async Task<HttpResponseMessage> Send(string method, string path, string? body, string? token)
    {
        using var sender = new HttpMessageInvoker(Backend, disposeHandler: false);
        var request = new HttpRequestMessage(new HttpMethod(method), BuiltInBackend.Address + path);
        if (body is not null)
            request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body));
        if (token is not null)
            request.Headers.Add("Authorization", "Bearer " + token);
        return await sender.SendAsync(request, default);
    }

    private sealed class Bakery : IBackendPart
    {
        private sealed class Sold
        {
            public int Loaves { get; set; }
        }

        public void AddTo(BuiltInBackend backend) => backend.Post(BuiltInBackend.Address + "bread", call =>
        {
            var sold = call.Player.Recall<Sold>();
            sold.Loaves += (int)call["loaves"];
            call.Player.Remember(sold);
            return BackendAnswer.Of(new { Bread_Left = 7 - sold.Loaves });
        });
    }

    private sealed class Fishmonger : IBackendPart
    {
        private sealed class Sold
        {
            public int Fish { get; set; }
        }

        public void AddTo(BuiltInBackend backend) => backend.Post(BuiltInBackend.Address + "fish", call =>
        {
            var sold = new Sold { Fish = call.Player.Recall<Sold>().Fish + 1 };
            call.Player.Remember(sold);
            return BackendAnswer.Of(sold);
        });
    }
}
