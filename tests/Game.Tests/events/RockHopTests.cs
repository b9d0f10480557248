using System.Numerics;
using Game.Tests.Gameplay.UI;
using Engine.Rendering;
using Engine.Time;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Home.CanyonRoad;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>The race as a player sees it. It offers itself on the day on which tests begin.</summary>
public sealed class RockHopTests : PlayFlowTest
{
    private const string Road = nameof(CanyonRoadPopUp), CloseButton = "ui/button-close", Next = "Tap To Continue";

    private readonly List<string> _reports = [];

    public RockHopTests()
        : base(40) => LocalReports.Current.Written += report =>
    {
        object? told = report.Values.FirstOrDefault(value => value.Key is "impression_source" or "lost_step" or "earned_coins").Value;
        if (report.Name.StartsWith("canyon_road", StringComparison.Ordinal))
            _reports.Add($"{report.Name[12..]} {told}".TrimEnd());
    };

    protected override string OnlyEvent => "events/race";

    private static CanyonRoadService Race => ContextsContainer.Get<CanyonRoadService>();

    [Fact]
    public void A_player_joins_hops_and_gets_wet()
    {
        Join();
        WinLevel();
        Tap("Next level");
        WinLevel();
        GoHome();
        Game.RunUntil(() => IsOpen(Road), "the last hop is shown");
        Assert.Equal((2, 2), (Race.GetScore(), Race.GetLastSeenScore()));
        Tap(Next);
        Play("accept");

        GetStuck();
        Tap("Give up");
        Host.Run(1.5);
        Tap("Give up");
        Host.Run(1.5);
        while (Game.HasButton("Give up"))
            Tap("Give up");
        Game.RunUntil(() => IsOpen(Road), "the fall");
        Assert.Equal((-1, 2, true), (Race.GetScore(), Race.GetMaxScoreReached(), Race.DidPlayerLost()));
        Tap(Next);
        Game.RunUntil(() => Game.HasButton("Try again"), "the question");
        Assert.Null(Race.Run);
        Assert.Equal(
            ["joined", "screen_impression EventJoin", "info_impression", "screen_impression ScoreIncreased", "screen_impression EventEnd", "lost 2"], _reports);
        Tap("Try again");
        WinLevel();
        GoHome();
        Play("accept");
        Assert.Equal((CanyonRoadStateType.Join, false), (Race.StateService.GetState(), Race.StateService.CanJoinTournament()));
    }

    [Fact]
    public void The_button_at_home_tells_the_rock_and_the_time()
    {
        Assert.Equal(["Join!"], Words());
        Join();
        Assert.Equal(["1h 59m", "0"], Words());
        Hop(10);
        Assert.Equal(["1h 59m", "10"], Words());

        IEnumerable<string> Words() => World.Scenes.ActiveScene!.Roots.Select(root => root.Find("Rock Hop")).First(found => found is not null)!
            .GetAllBelow<Label>().Select(label => label.Text);
    }

    [Fact]
    public void The_button_is_at_rest_again_when_home_was_left_in_the_middle_of_a_hop()
    {
        Join();
        var hop = World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<CanyonRoadLobbyButtonAnimation>()).Single();
        LeaveAndReturn();
        var rest = Pose();
        Game.RunUntil(() => Pose().Zip(rest).All(part => part.First != part.Second), "faces and flag move");
        LeaveAndReturn();
        Assert.Equal(rest, Pose());

        Matrix4x4[] Pose() => [.. hop.Faces.Append(hop.Flag).Select(part => part.Transform.LocalToWorld)];

        void LeaveAndReturn()
        {
            hop.Object.SetActive(false);
            hop.Object.SetActive(true);
        }
    }

    [Fact]
    public void A_hasty_tap_on_the_question_mark_doesnt_explain_the_race_twice()
    {
        Tap("Join");
        Tap("Continue");
        Game.RunUntil(() => IsOpen(Road), "the first look at the rocks");
        Play("wait 0.5\ntap 80 104\nwait 2");
        Assert.Single(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<CanyonRoadInfoPopUp>()));
    }

    /// <summary>And is paid as much as the others, at the moment in which he collects it.</summary>
    [Fact]
    public void A_player_reaches_the_gate()
    {
        Join();
        int before = Coins;
        Hop(10);
        int share = Race.GetPlayerReward()!.Amount;
        new ShowCanyonRoadPopupSequenceCommand(CanyonRoadImpressionSource.LobbyIcon).ExecuteAsync().Forget();
        Tap("Tap To Claim");
        Game.RunUntil(() => Game.HasButton("Claim"), "the share");
        Host.Run(2);
        var texts = ContextsContainer.Get<IPopUpService>().GetPopUp<CanyonRoadWinPopUp>()!.Object.GetAllBelow<TextRenderer>()
            .Where(text => text.IsActiveAndEnabled).Select(text => text.Text).ToList();
        Assert.Contains("Congratulations!", texts);
        Assert.Contains(Kit.Number(share), texts);
        Tap("Claim");
        Assert.Equal(before, Coins);
        Tap("Collect");
        Host.Run(4);
        Assert.Equal((before + share, 1), (Coins, Race.GetWinRecord()));
        Assert.Equal($"won {share}", _reports[^1]);
    }

    /// <summary>At any moment of a hop, a fall or the last hop.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.8)]
    [InlineData(1.4)]
    [InlineData(2.5)]
    [InlineData(4)]
    public void Whoever_closes_it_finds_himself_where_he_is(double after)
    {
        Join();
        Hop(3);
        CloseAfter();
        Open();
        Assert.Contains(
            ContextsContainer.Get<IPopUpService>().GetPopUp<CanyonRoadPopUp>()!.Object.GetAllBelow<TextRenderer>(), text => text.Text == "3/10");
        Tap(CloseButton);
        Host.Run(1);
        Race.TryFall();
        CloseAfter();
        Assert.Equal(CanyonRoadPopUpState.Result, Race.StateService.GetPopUpState());

        void CloseAfter()
        {
            Open();
            Host.Run(after);
            SignalBus.Get<ClosePopUpSignal>().Invoke();
            Host.Run(0.5);
            Assert.Empty(InputBlock.Open);
        }
    }

    /// <summary>Nobody has to wait for the end of a hop or a fall.</summary>
    [Theory]
    [InlineData(CanyonRoadImpressionSource.LobbyIcon, false, false, true)]
    [InlineData(CanyonRoadImpressionSource.ScoreIncreased, false, true, false)]
    [InlineData(CanyonRoadImpressionSource.EventEnd, true, true, true)]
    public void The_way_on_is_there_at_once(CanyonRoadImpressionSource source, bool hasFallen, bool hasButton, bool canBeClosed)
    {
        Join();
        Hop(3);
        if (hasFallen)
            Race.TryFall();
        SignalBus.Get<OpenPopUpSignal>().Invoke(new CanyonRoadPopUpArguments(source));
        Host.Run(0.6);
        Assert.Equal((hasButton, canBeClosed), (Game.HasButton(Next), Game.HasButton(CloseButton)));
    }

    /// <summary>Before, between and after the taps with which the prize is collected.</summary>
    [Theory]
    [InlineData(0, 0.05)]
    [InlineData(0, 1.7)]
    [InlineData(1, 0.05)]
    [InlineData(1, 1.7)]
    [InlineData(2, 0.05)]
    [InlineData(2, 1.7)]
    public void The_share_is_paid_once_when_the_game_is_killed_over_it(int taps, double after)
    {
        Join();
        int before = Coins;
        Hop(10);
        int share = Race.GetPlayerReward()!.Amount;
        new ShowCanyonRoadPopupSequenceCommand(CanyonRoadImpressionSource.LobbyIcon).ExecuteAsync().Forget();
        foreach (string button in new[] { "Tap To Claim", "Claim" }.Take(taps))
            Tap(button);
        Host.Run(after);
        Restart(game =>
        {
            game.RunUntil(() => ContextsContainer.HomeContext is not null, "home opens");
            game.Run(4);
            Play("accept");
            game.Run(4);
            Assert.Equal((before + share, 1, true), (Coins, Race.GetWinRecord(), Race.Run is null));
        });
    }

    [Fact]
    public void The_time_runs_out_while_it_is_open_and_the_next_race_waits_for_the_network()
    {
        const string HomeButton = "events/race/home-rock/rock";
        Join();
        Open();
        Host.Run(1);
        World.Screen.Resize(1200, 700);
        Clock.Advance(Race.GetEndDate() - Clock.UtcNow);
        Host.Run(3);
        Tap(CloseButton);
        Tap(HomeButton);
        Tap(Next);
        Host.Run(2);
        Assert.Null(Race.Run);

        Tap(HomeButton);
        Host.Run(1);
        Assert.False(Game.HasButton("Join"));
        Clock.Advance(Race.GetNextTournamentStartTime() - Clock.UtcNow);
        Host.Run(2);
        BuiltInBackend.Current.Suffer(BackendTrouble.Offline);
        for (int attempt = 0; attempt < 2; attempt++)
        {
            Tap("Join");
            Host.Run(8);
            Assert.Empty(InputBlock.Open);
        }

        BuiltInBackend.Current.Suffer(null);
        Tap("Join");
        Tap("Continue");
        Tap(CloseButton);
        Assert.Equal(CanyonRoadStateType.InProgress, Race.StateService.GetState());
    }

    private static void Open() => SignalBus.Get<OpenPopUpSignal>().Invoke(new CanyonRoadPopUpArguments(CanyonRoadImpressionSource.LobbyIcon));

    private void Hop(int rocks)
    {
        for (int i = 0; i < rocks; i++)
            Assert.True(Race.TryIncreaseScore());
        Race.SendGetRequest();
        Host.Run(1);
    }

    private void Join()
    {
        Tap("Join");
        Tap("Continue");
        Tap("Got it");
        Tap(CloseButton);
        Play("accept");
    }

    private void GoHome()
    {
        Tap("Home");
        Game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
    }
}
