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

    [Fact]
    public void No_two_events_begin_on_one_evening()
    {
        var first = new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        var beginnings = EventCalendar.All.Where(schedule => schedule != EventCalendar.DailyMissions)
            .SelectMany(schedule => Enumerable.Range(0, 366).Select(day => schedule.Latest(first.AddDays(day))!.Start).Distinct());

        Assert.All(beginnings.GroupBy(start => start.Date), day => Assert.Single(day));
    }

    [Fact]
    public void A_run_is_known_by_its_id_and_follows_the_one_before()
    {
        var daily = EventCalendar.DailyMissions;
        var today = daily.At(Clock.UtcNow)!;
        var tomorrow = daily.Next(Clock.UtcNow);

        Assert.True(today.Has(Clock.UtcNow));
        Assert.Equal(today.End, tomorrow.Start);
        Assert.Equal(today, daily.Find(today.Id));
        Assert.Null(daily.Find("keys-3"));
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
            Assert.Equal(0, scores[0]);
            Assert.InRange(scores[^1], 0, 100);
        }

        Assert.True(others.Select(other => Cast.ScoreOf(other, run, run.End, 100)).Distinct().Count() > 15);
    }

    private string Token()
    {
        string answer = Ask("POST", "login", """{"user_id":"secret","facebook_id":""}""").Body;
        return Newtonsoft.Json.Linq.JObject.Parse(answer).Value<string>("token")!;
    }

    private (int Status, string Body) Ask(string method, string path, string? body = null, string? token = null)
    {
        using var sender = new HttpMessageInvoker(Backend, disposeHandler: false);
        var request = new HttpRequestMessage(new HttpMethod(method), BuiltInBackend.Address + path);
        if (body is not null)
            request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body));
        if (token is not null)
            request.Headers.Add("Authorization", "Bearer " + token);
        var answer = Host.Await(sender.SendAsync(request, default));
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return ((int)answer.StatusCode, reader.ReadToEnd());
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
