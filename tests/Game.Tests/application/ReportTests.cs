using Game.Tests.Play;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class ReportTests : GameRun
{
    private const string Stocks =
        " coin_inventory life_inventory super_undo_inventory magnet_inventory shuffle_inventory undo_inventory limitless_life_duration_inventory";

    private readonly List<LocalReport> _reports = [];

    protected override bool HasEvents => false;

    /// <summary>Before the game starts: nothing of it may be missed.</summary>
    public ReportTests() => LocalReports.Current.Written += _reports.Add;

    /// <summary>The first event of all comes before the service works. Stocks are known once the start is over.</summary>
    [Fact]
    public void A_start_reports_its_steps()
    {
        Start(24);
        Assert.Equal(
            [
                "firebase_config_not_fetched", "default_backend_config", "sdk_init_completed",
                "journey_poster_unlocked current_level unlocked_poster_id",
                "journey_poster_time_tracking poster1 poster2 poster3 poster4 poster5 poster6 poster7",
                "client_first_touch timestamp", "client_session session_count timestamp",
                "traffic_user_flag mechanic config_name", "boostrap_app_cont_started",
                "startup_sequence step timestamp", "ad_service_initialized", "bootstrap_home_context_started" + Stocks,
            ],
            _reports.Select(report => string.Join(' ', report.Values.Select(value => value.Key).Prepend(report.Name))));
    }

    [Fact]
    public void The_life_at_stake_counts_while_the_level_is_open()
    {
        Start(24);
        int lives = Lives;
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        Assert.Equal(lives - 1, Lives);
        Assert.Equal((long)lives, LivesReported());

        ContextsContainer.Get<ILevelManager>().Quit();
        Assert.Equal(lives - 1L, LivesReported());
    }

    [Fact]
    public void Values_arrive_as_the_service_knows_them()
    {
        Start(24);
        ExpectFailure("not supported data type DateTime");
        EventSender.Instance.SendEventWithoutDefaultParams(new Event("all")
            .AddData("int", 1).AddData("long", 2L).AddData("yes", true).AddData("float", 0.5f).AddData("price", 4.99m).AddData("text", "x")
            .AddData("none", null).AddData("date", Clock.UtcNow).AddData("last", 2.5));
        Assert.Equal<object>([1L, 2L, 1L, 0.5, 4.99, "x", 2.5], _reports.Last(report => report.Kind == "event").Values.Select(value => value.Value));
    }

    /// <summary>Nothing is written unless the player's settings ask for it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Reports_are_kept_only_where_it_is_asked_for(int setting, bool isKept)
    {
        World.Settings.SetInt("KeepReports", setting);
        Start(24);
        string file = Path.Combine(World.Files.Services, "reports.jsonl");
        Assert.Equal(isKept, File.Exists(file));
        if (isKept)
            Assert.Equal(_reports.Count, File.ReadLines(file).Count());
    }

    private object LivesReported()
    {
        EventSender.Instance.SendReturnToHomeEvent();
        return _reports[^1].Values.Single(value => value.Key == "life_inventory").Value;
    }
}
