using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Backend;

public sealed class CloudCopyTests : GameRun
{
    protected override bool HasEvents => false;

    private static BuiltInBackend Backend => BuiltInBackend.Current;

    /// <summary>A copy is taken whole or not at all, and only then is the backend told that it was.</summary>
    [Theory]
    [InlineData("""{"PlayerModel":"{\"level\":7}","InventoryModel":"{\"currencyAmountByType\":{\"1\":80}}"}""", 7)]
    [InlineData("""
        {"PlayerModel":"{\"level\":7}","InventoryModel":"{\"currencyAmountByType\":{\"1\":80}}","WinStreakModel":"true","TowerWinStreakModel":""}
        """, 7)] // of an older game
    [InlineData("""{"PlayerModel":"{\"level\":7}","InventoryModel":"{\"usedPlay"}""", 24)]
    [InlineData("""{"PlayerModel":"{\"level\":7}","InventoryModel":{"usedPlayOnForFree":true}}""", 24)]
    [InlineData("""{"PlayerModel":""}""", 24)]
    [InlineData("""{"PlayerModel":"{}"}""", 24)]
    [InlineData("""{"PlayerModel":null}""", 24)]
    [InlineData("{}", 24)]
    public void A_copy_that_the_backend_demands(string copy, int level)
    {
        if (level == 24 && copy != "{}")
            ExpectFailure("SyncService TryApply");
        Give(JObject.Parse(copy), progress: 7, isForced: true);
        Start(24);
        Host.Run(1);

        Assert.Equal(level, Player.GetLevel());
        Assert.Equal(level == 7 ? 80 : 500, Coins);
        Assert.Equal(level == 7 ? 1 : 0, Backend.Asked(Backend.Addresses.AckForceFetchUrl).Count);
    }

    [Theory]
    [InlineData(23, 24)]
    [InlineData(24, 24)]
    [InlineData(70, 70)]
    public void The_copy_comes_back_when_it_is_ahead(int copied, int level)
    {
        Give(JObject.Parse($$"""{"PlayerModel":"{\"level\":{{copied}}}"}"""), copied, isForced: false);
        Start(24);
        Assert.Equal(level, Player.GetLevel());
        Assert.Equal(copied > 24 ? 1 : 0, Backend.Asked(Backend.Addresses.GetDataUrl).Count);
    }

    /// <summary>What the player reaches meanwhile must not take the place of the copy that is ahead.</summary>
    [Theory]
    [InlineData(25, 0)]
    [InlineData(71, 1)]
    public void A_copy_that_could_not_be_fetched_is_not_overwritten_by_less(int reached, int uploads)
    {
        Give(JObject.Parse("""{"PlayerModel":"{\"level\":70}"}"""), 70, isForced: false);
        Backend.Suffer(BackendTrouble.Garbage, Backend.Addresses.GetDataUrl);
        Start(24);
        Player.SetLevel(reached);
        ContextsContainer.Get<SyncService>().TrySyncAllData(shouldFetchSegment: false);
        Host.Run(1);
        Assert.Equal(uploads, Backend.Asked(Backend.Addresses.SyncUrl).Count);
    }

    /// <summary>One call fails in each of its ways, while all others work.</summary>
    [Theory]
    [InlineData("login")]
    [InlineData("copy/load")]
    [InlineData("copy/save")]
    [InlineData("copy/acknowledge")]
    [InlineData("segment")]
    [InlineData("time")]
    [InlineData("values")]
    [InlineData("levels/order")]
    public void One_faulty_call_never_keeps_the_game_from_starting(string path)
    {
        foreach (string trouble in new[] { "off", "late", "401", "425", "500", "empty", "garbage" })
        {
            using var host = new Engine.Hosting.HeadlessHost(new Engine.Hosting.WorldOptions { Clock = Clock });
            FailureLog.Current.Output = TextWriter.Null;
            Give(JObject.Parse("""{"PlayerModel":"{\"level\":30}"}"""), 30, isForced: true);
            Backend.Suffer(BackendTrouble.Parse(trouble), BuiltInBackend.Address + path);
            host.World.Settings.SetInt("TermsAndConditionsAccepted", 1);
            host.World.Settings.SetText("PlayerModel", """{"level":24}""");
            EndOtherEvents();
            Modules.GameStart.Begin(host.World);
            var game = new Play.PlayedGame(host);

            int level = path is "login" or "copy/load" ? 24 : 30;
            game.RunUntil(() => game.HasButton($"Level {level}"), $"home opens at level {level} although {path} is {trouble}", seconds: 9);
            game.Run(1);
            Assert.True(ContextsContainer.Get<InputService>().IsActive);
        }
    }

    private static void Give(JObject copy, int progress, bool isForced)
    {
        var player = Backend.Players.LogIn(UserIdService.GetUniqueDeviceID(), out _);
        (player.Copy, player.Progress, player.IsCopyForced) = (copy, progress, isForced);
    }
}
