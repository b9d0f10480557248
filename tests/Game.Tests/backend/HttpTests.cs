using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Infrastructure;

namespace Game.Tests.Backend;

public sealed class HttpTests : GameTest
{
    private static readonly Uri Time = new(BuiltInBackend.Address + "time");

    private readonly TokenService _token = new();

    private static BuiltInBackend Backend => BuiltInBackend.Current;

    /// <summary>Nothing is ever thrown; the two ways to send have different names for what went wrong.</summary>
    [Theory]
    [InlineData("on", 200, 200)]
    [InlineData("425", 425, 425)]
    [InlineData("500", 500, 500)]
    [InlineData("off", 400, 0)]
    [InlineData("late", 400, 902)]
    [InlineData("garbage", 400, 902)]
    [InlineData("empty", 200, 200)]
    public void A_call_ends_with_a_status(string trouble, int ofLibrary, int ofPlatform)
    {
        Backend.Suffer(BackendTrouble.Parse(trouble));
        _token.SetToken("token");
        foreach (var (isLibrary, status) in new[] { (true, ofLibrary), (false, ofPlatform) })
        {
            double before = World.Time.Now;
            var answer = Host.Await(Proxy(isLibrary).Get<RemoteTimeResponse>(Time));
            Assert.Equal((status, trouble == "on"), (answer.StatusCode, answer.Success));
            Assert.InRange(World.Time.Now - before, 0, 5.1);
        }

        Assert.Equal(trouble == "425", Host.Await(Proxy().Get<string>(Time)).IsNotAvailable());
    }

    [Fact]
    public void Token_and_device_are_told_to_the_backend_alone()
    {
        World.Device.Name = "Ludovicas-Laptop";
        _token.SetToken("secret");
        Host.Await(Proxy().Post<string>(Time, new { }, addDeviceInfoHeaders: true));
        Host.Await(Proxy(backend: "https://backend.example/").Post<string>(Time, new { }, addDeviceInfoHeaders: true));
        ExpectFailure("No part of the backend answers POST /time");

        var own = Backend.Requests[0].Headers;
        Assert.Equal(("Bearer secret", "application/json; charset=utf-8"), (own["Authorization"], own["Content-Type"]));
        Assert.DoesNotContain(own.Values, value => value.Contains("Ludovica"));
        Assert.DoesNotContain(Backend.Requests[1].Headers.Keys, name => name is "Authorization" || name.StartsWith("X-Device", StringComparison.Ordinal));
        Assert.DoesNotContain("secret", Backend.Requests[0].ToString());
    }

    [Theory]
    [InlineData("https://backend.invalid/", "Bearer secret")]
    [InlineData("http://backend.invalid/", null)]
    [InlineData("https://levels.example/", null)]
    [InlineData("no address", null)]
    public void The_level_store_that_is_named_gets_the_token_over_https(string named, string? expected)
    {
        _token.SetToken("secret");
        string asked = named.StartsWith("http:", StringComparison.Ordinal) ? named : "https://backend.invalid/";
        var proxy = Proxy(backend: "https://backend.example/", levelStore: named);
        Host.Await(proxy.Post<string>(new Uri(asked + "time"), new { }, addDeviceInfoHeaders: true));
        ExpectFailure("No part of the backend answers POST /time");

        var headers = Backend.Requests[^1].Headers;
        Assert.Equal(expected, headers.GetValueOrDefault("Authorization"));
        Assert.DoesNotContain("X-Client-ID", headers.Keys);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_a_login_only_calls_go_out_that_need_none(bool isLibrary)
    {
        Assert.Equal(900, Host.Await(Proxy(isLibrary).Get<string>(Time)).StatusCode);
        Assert.Empty(Backend.Requests);
        Assert.True(Host.Await(Proxy(isLibrary).Get<string>(Time, preventRequestIfNotAuthorized: false)).Success);
    }

    [Fact]
    public void Other_machines_are_asked_over_https_only()
    {
        var answer = Host.Await(Proxy().Get<string>(new Uri("http://backend.example/"), preventRequestIfNotAuthorized: false));
        Assert.Contains("only asked over https", answer.Message);
    }

    [Fact]
    public void A_call_that_is_ended_has_failed_at_once()
    {
        _token.SetToken("token");
        Backend.Suffer(BackendTrouble.Late());
        using var source = new CancellationTokenSource();
        var call = Proxy().Get<string>(Time, source);
        Host.Run(1);
        source.Cancel();
        Assert.False(Host.Await(call, 0.1).Success);
    }

    [Fact]
    public void An_answer_may_not_be_larger_than_expected()
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, Time);
        Assert.Throws<HttpRequestException>(() => Host.Await(Exchange.Send(request, 5, largestAnswer: 10)));
    }

    /// <summary>It would be saved, and fail at every start.</summary>
    [Theory]
    [InlineData("0", true)]
    [InlineData("1766620800", true)]
    [InlineData("-1", false)]
    [InlineData("253402300799", false)]
    [InlineData("99999999999999999", false)]
    [InlineData("99999999999999999999999", false)]
    [InlineData("1.5", false)]
    [InlineData("\"soon\"", false)]
    public void A_time_that_no_date_can_hold_makes_an_answer_unreadable(string time, bool isReadable)
    {
        _token.SetToken("token");
        Backend.Get(BuiltInBackend.Address + "odd", _ => new BackendAnswer(200, $$"""{"current_time":{{time}}}"""));
        Assert.Equal(isReadable, Host.Await(Proxy().Get<RemoteTimeResponse>(new Uri(BuiltInBackend.Address + "odd"))).Success);
    }

    /// <summary>Otherwise it would count until the next start, which reads what was kept of it within them.</summary>
    [Fact]
    public void Numbers_of_an_answer_are_brought_within_their_bounds()
    {
        _token.SetToken("token");
        Backend.Get(BuiltInBackend.Address + "odd", _ => new BackendAnswer(200, """[{"score":14},{"score":3},{"score":-9}]"""));
        foreach (bool isLibrary in new[] { true, false })
            Assert.Equal([10, 3, 0], Host.Await(Proxy(isLibrary).Get<List<Rock>>(new Uri(BuiltInBackend.Address + "odd"))).Data!.Select(rock => rock.Score));
    }

    [Theory]
    [InlineData("", "unknown")]
    [InlineData("Linux 6/x", "Linux+6%2fx")]
    [InlineData("é", "%c3%a9")]
    public void Device_headers_are_escaped(string value, string expected)
    {
        World.Device.Model = value;
        Host.Await(Proxy().Post<string>(new Uri(Backend.Addresses.GetAdConfig), new { }, preventRequestIfNotAuthorized: false, addDeviceInfoHeaders: true));
        Assert.Equal(expected, Backend.Requests[^1].Headers["X-Device-Model"]);
    }

    private HttpProxy Proxy(bool isLibrary = true, string backend = BuiltInBackend.Address, string levelStore = "") => HttpProxyFactory.Create(
        new HttpProxyFactoryParams
        {
            ShouldUseLibraryHttp = isLibrary, TokenService = _token, BackendAddress = backend, LevelStoreAddress = levelStore,
        });

    private sealed class Rock
    {
        [Bounds(0, 10)] public int Score { get; set; }
    }
}
