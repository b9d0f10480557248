using Game.Tests.Play;
using Modules;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.StreakTournament;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Game.Tests.Events;

/// <summary>Hat Parade when things don't go as planned. Each test also fails when it leaves touches blocked.</summary>
public sealed class HatParadeTroubleTests : GameRun
{
    private const int FirstPrize = 500;

    private readonly List<string> _reports = [];

    protected override string? OnlyEvent => "events/hats";

    private static StreakTournamentService Parade => ContextsContainer.Get<StreakTournamentService>();

    private static StreakTournamentDataService Data => ContextsContainer.Get<StreakTournamentDataService>();

    private static StreakTournamentStateType State => ContextsContainer.Get<StreakLeaderboardStateService>().GetState();

    [Theory]
    [InlineData("late", false)]
    [InlineData("empty", false)]
    [InlineData("off", false)]
    [InlineData("500", false)]
    [InlineData("late", true)]
    [InlineData("off", true)]
    public void The_prize_is_paid_once_whatever_becomes_of_the_claim(string trouble, bool isKilled)
    {
        StartAsWinner();
        int coins = Coins;
        Play($"backend {trouble}\nopen hats\naccept");
        Assert.Equal((coins, 0), (Coins, Parade.GetStreakTournamentWinCount()));
        if (isKilled)
            Restart((PlayedGame _) => Check(), _ => EndOtherEvents());
        else
            Check();

        void Check()
        {
            Game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
            Play("backend on\nwait 61\naccept\nopen hats\naccept\nwait 61");
            Assert.Equal((coins + FirstPrize, 1, StreakTournamentStateType.InProgress), (Coins, Parade.GetStreakTournamentWinCount(), State));
        }
    }

    [Fact]
    public void The_end_comes_while_the_list_is_open_and_its_button_claims()
    {
        StartAsWinner(isOver: false);
        int coins = Coins;
        Clock.Advance(Parade.GetEndDate() - Clock.UtcNow - TimeSpan.FromSeconds(4));
        Play("open hats\nwait 1");
        Assert.False(Game.HasButton("Continue"));
        Host.Run(7);
        Game.TapButton("Continue");
        Play("accept");
        Assert.Equal(coins + FirstPrize, Coins);
    }

    [Fact]
    public void Closing_the_game_in_a_level_loses_the_streak_but_a_level_that_cant_be_built_doesnt()
    {
        Start(42);
        Play("accept\nnext\nwin\nnext\nwin\nnext");
        Assert.Equal(1, Parade.GetStreakCount());
        ContextsContainer.Get<GamePlayStateManager>().LeaveBrokenLevel();
        Game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
        Assert.Equal(3, Parade.GetStreakCount());

        Play("accept\nnext\nwin\nhome\naccept\nnext");
        Assert.Equal((6, 4), (Data.GetCurrentHatCount(), Parade.GetStreakCountForAnimation()));
        Restart(game =>
        {
            game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
            Assert.Equal((6, 1), (Data.GetCurrentHatCount(), Parade.GetStreakCount()));
        });
    }

    [Fact]
    public void Hats_are_won_without_a_network_but_not_before_the_parade_is_known()
    {
        Start(42);
        Play("accept\nnext\nwin\nbackend off\nnext\nwin\nhome\naccept");
        Assert.Equal(3, Data.GetCurrentHatCount());
        Play("backend on\nwait 61\nbackend off");
        Assert.Equal("""{"points":3,"progress":44}""", BuiltInBackend.Current.Asked(BuiltInBackend.Current.Addresses.SetStreakUrl)[^1].Body);
        Restart(game =>
        {
            BuiltInBackend.Current.Suffer(BackendTrouble.Offline);
            game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
            Play("accept\nnext\nwin\nhome\naccept");
            Assert.Equal((StreakTournamentStateType.NoInternetConnection, 3, 1), (State, Data.GetCurrentHatCount(), Parade.GetStreakCount()));
        });
    }

    [Fact]
    public void An_end_that_the_backend_has_not_closed_yet_is_waited_for_also_after_a_restart()
    {
        Start(42);
        Play("accept\nnext\nwin\nhome\naccept");
        int hats = Data.GetCurrentHatCount();
        var open = BackendTrouble.Says(JsonConvert.SerializeObject(Parade.Leaderboard));
        Play("later 8d");
        Restart((PlayedGame game) =>
        {
            game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
            Assert.Equal((StreakTournamentStateType.TimeIsUpButNotFetchedFinishedStateYet, hats), (State, Data.GetCurrentHatCount()));
            BuiltInBackend.Current.Suffer(null, BuiltInBackend.Current.Addresses.StreakLeaderboardGetUrl);
            game.Run(70);
            Assert.Equal(StreakTournamentStateType.Result, State);
        }, _ =>
        {
            EndOtherEvents();
            BuiltInBackend.Current.Suffer(open, BuiltInBackend.Current.Addresses.StreakLeaderboardGetUrl);
        });
    }

    /// <summary>Another device has claimed meanwhile.</summary>
    [Fact]
    public void Hats_of_one_parade_never_count_in_the_next()
    {
        Start(42);
        Play("accept\nnext\nwin\nnext\nwin\nhome\naccept\nopen hats\naccept");
        Clock.Advance(TimeSpan.FromDays(8));
        EventCalendar.HatParade.ClaimOwn(BuiltInBackend.Current.Players.LogIn(UserIdService.GetUniqueDeviceID(), out _), Clock.UtcNow);
        Host.Run(70);

        Assert.Equal((StreakTournamentStateType.InProgress, 0, 0), (State, Data.GetCurrentHatCount(), Data.StreakModel.LastSeenRank));
        Assert.Equal(0, Parade.Leaderboard!.Players.Single(row => row.IsMe).Score);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void The_first_parade_explains_itself_and_is_joined_on_the_way_home(bool comesFromLevel, int joined)
    {
        LocalReports.Current.Written += report => _reports.Add(report.Name);
        World.Settings.Delete("StreakModel");
        World.Settings.SetInt("TermsAndConditionsAccepted", 1);
        World.Settings.SetText("PlayerModel", Json.Write(new PlayerModel { Level = comesFromLevel ? 13 : 14 }));
        GameStart.Begin(World, [_ => EndOtherEvents()]);
        if (comesFromLevel)
            Play("next\nwin\nhome");
        Game.RunUntil(() => Game.HasButton("Got it"), "it is explained");
        Play("accept");
        Assert.Equal(["streak_leaderboard_impression", "streak_info_impression"],
            _reports.Where(name => name.EndsWith("_impression", StringComparison.Ordinal) && name.StartsWith("streak", StringComparison.Ordinal)));
        Assert.Equal(joined, _reports.Count(name => name == "streak_tournament_joined"));
        Assert.Equal(StreakTournamentStateType.InProgress, State);
    }

    [Fact]
    public void The_lab_hears_of_the_hats()
    {
        var news = new List<(MagicLabTaskType, int)>();
        Start(42);
        SignalBus.Get<LabNewsSignal>().Subscribe((task, amount) => news.Add((task, amount)));
        Play("accept\nnext\nwin\nnext\nwin\nhome");
        Assert.Equal([(MagicLabTaskType.StreakRaceCollectFlag, 1), (MagicLabTaskType.StreakRaceCollectFlag, 2)], news);
    }

    /// <summary>Whatever moment it is: the player has left, or the window was closed over it.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(1)]
    [InlineData(1.6)]
    [InlineData(2.8)]
    public void A_climb_can_end_at_any_moment(double seconds)
    {
        StartAsWinner(isOver: false);
        Data.SetLastSeenLeaderboard(40, 3, 1);
        Play("open hats");
        Host.Run(seconds);
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
        Host.Run(1);
        Assert.True(Game.HasButton("Level 42"));
        Play("open hats");
        Assert.True(Game.HasButton("ui/button-close"));
    }

    /// <summary>With more hats than anybody can have, in a parade that has ended or still runs.</summary>
    private void StartAsWinner(bool isOver = true)
    {
        Start(42);
        Play("accept");
        Host.Await(ContextsContainer.Get<StreakTournamentRemoteService>().SetStreak(1000, 42), 5);
        Parade.TryFetchCurrentEvent();
        Host.Run(1);
        if (isOver)
            Play("later 8d\nwait 6");
    }
}
