using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure;

public sealed class NLoggerTests : GameTest
{
    private static readonly HttpRequestModel Request = new()
    {
        PayloadAsObject = new
        {
            UserId = "u-1",
            AccessToken = "t-2",
            Progress = 12,
            Grid = "7x9",
            Data = new { Player = """{"facebookId":"f-3","level":4}""" },
        },
    };

    private readonly StringWriter _output = new();

    public NLoggerTests() => NLogger.Output = _output;

    [Fact]
    public void Is_silent_until_switched_on()
    {
        NLogger.Log("a");
        NLogger.LogError("b");
        NLogger.LogException(new InvalidOperationException("c"), "Shop");
        Assert.Equal("", _output.ToString());

        NLogger.IsEnabled = true;
        NLogger.Log("Shop", "Open", "hello");
        NLogger.LogWithMethodName("there", "Close", "/home/me/Shop.Layout.cs");
        Assert.Equal(["0 Shop::Open::hello", "[Shop.Layout.Close] there"], _output.ToString().Trim().Split(Environment.NewLine));
    }

    /// <summary>Whatever the switch says.</summary>
    [Fact]
    public void Shows_requests_and_dictionaries_without_their_secrets()
    {
        NLogger.LogHttp(Request);
        NLogger.LogDictionary(new Dictionary<string, string> { ["Authorization"] = "Bearer t-2", ["Count"] = "12" });

        string line = _output.ToString();
        Assert.DoesNotContain("u-1", line);
        Assert.DoesNotContain("t-2", line);
        Assert.DoesNotContain("f-3", line);
        Assert.Contains("12", line);
        Assert.Contains("7x9", line);
        Assert.Contains("level", line);
    }
}
