using Engine.Staging;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Infrastructure;
using Modules.Staging;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Play;

/// <summary>The words by which scripts, and players that are programs, go from level to level.</summary>
public sealed class StageWordsTests : GameRun
{
    private readonly StringWriter _said = new();

    [Fact]
    public void A_script_plays_on_from_level_to_level()
    {
        Start(24, null, game => game.OnStage.Add("regatta", new FeatureOnStage(() => new { points = 3 }, () => null)));
        Say("next\nwin\naccept\nplayer\nnext\nlose\naccept\nplayer\nnext\nwin\nhome\naccept\nopen regatta\nplayer");

        var said = Told();
        Assert.Equal([25, 25, 26], said.Select(line => (int)line["level"]!));
        Assert.Equal([5, 4, 4], said.Select(line => (int)line["lives"]!));
        Assert.True((int)said[2]["coins"]! > (int)said[0]["coins"]!);
        Assert.Equal(3, (int)said[0]["regatta"]!["points"]!);
        Assert.Contains("there is no feature \"pond\"; there are: ", Assert.ThrowsAny<Exception>(() => Say("open pond")).ToString());
    }

    [Fact]
    public void There_is_no_state_before_the_first_level()
    {
        Start(24);
        AwaitPlayScreen();
        Assert.Contains("No level is being played.", Assert.ThrowsAny<Exception>(() => Say("state")).ToString());
    }

    /// <summary>The buttons that lead to events are at home.</summary>
    [Fact]
    public void In_a_level_no_event_can_be_opened()
    {
        Start(60);
        Say("level 60");
        foreach (string name in ContextsContainer.Get<GameFeatures>().OnStage.Keys)
            Say($"open {name}\nwait 1");
        Assert.False(ContextsContainer.Get<IPopUpService>().IsAnyPopUpOpen);
    }

    [Fact]
    public void The_lesson_of_a_booster_is_at_rest_until_somebody_answers()
    {
        Start(16);
        Say("accept\nlevel 16\nrest\ntapcell 2 0\ntapcell 3 0\ntapcell 4 0\nwait 4\nrest");
        Assert.True(ContextsContainer.Get<IPopUpService>().IsAnyPopUpOpen);
    }

    [Theory]
    [InlineData("hats", "state id end hats step rank")]
    [InlineData("moon", "state id end height paid")]
    [InlineData("keys", "state id end keys multiplier doors")]
    [InlineData("lab", "state id end stages")]
    [InlineData("daily", "state id end isNew wins row missions yesterday")]
    [InlineData("journey", "poster")]
    [InlineData("cup", "state id end points rank")]
    [InlineData("race", "state id end step winners")]
    public void Programs_that_play_learn_of_each_event(string name, string members)
    {
        Start(60);
        Say("player");
        var told = (JObject)JObject.Parse(_said.ToString())[name]!;
        Assert.Equal(members.Split(' ').Order(), told.Properties().Select(member => member.Name).Order());
    }

    [Fact]
    public void A_claim_that_can_t_be_sent_holds_nobody_up()
    {
        Start(30);
        Say("accept\nlater 8d\nwait 3\nbackend off\nopen cup\naccept\nnext\nplayer");
        Assert.Equal("Result", (string)Told()[0]["cup"]!["state"]!);
    }

    /// <summary>After the first chest the kitchen opens again, and its close button comes before the second one.</summary>
    [Fact]
    public void All_that_is_offered_is_accepted()
    {
        Clock.Advance(EventCalendar.PotionKitchen.Next(Clock.UtcNow).Start.AddHours(5) - Clock.UtcNow);
        Start(60);
        Say("accept\ndebug Potion Kitchen pop-up\nwait 3\naccept");
        Say("debug Potion Kitchen finish a stage\ndebug Potion Kitchen finish a stage\nopen lab\naccept\nplayer");
        Assert.Equal(2, JObject.Parse(_said.ToString())["lab"]!["stages"]!.Count(stage => (bool)stage["isClaimed"]!));
    }

    /// <summary>First there is no player yet, then a pop-up greets him, and then nobody can join the race to which he is invited.</summary>
    [Fact]
    public void A_script_goes_on_whatever_the_game_waits_for()
    {
        RestartInRace(() =>
        {
            Say("player\nrest");
            Assert.True(ContextsContainer.Get<IPopUpService>().IsAnyPopUpOpen);
            Say("backend late\naccept\nopen race\naccept");
            Assert.False(ContextsContainer.Get<IPopUpService>().IsAnyPopUpOpen);
        });
    }

    [Theory]
    [InlineData("home")]
    [InlineData("next\nstate")]
    [InlineData("level 50\nstate")]
    public void Nobody_has_to_answer_first_what_greets_at_home(string script) => RestartInRace(() => Say(script));

    private void RestartInRace(Action play)
    {
        Start(40);
        Clock.Advance(EventCalendar.RockHop.Next(Clock.UtcNow).Start.AddHours(1) - Clock.UtcNow);
        Restart(_ => play());
    }

    private List<JObject> Told() => [.. _said.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(JObject.Parse)];

    private void Say(string script) =>
        Game.Host.Await(new StagePlayer(Game.Host.World, new GameStage(Game.Host.World), output: _said).Play(script), 200);
}
