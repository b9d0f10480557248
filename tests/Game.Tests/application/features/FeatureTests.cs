using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Game.Tests.Application.Features;

/// <summary>What a feature hears in the course of a game; <see cref="Kites"/> has the letters.</summary>
public sealed class FeatureTests : GameRun
{
    private readonly Kites _kites = new();
    private int _heard;

    [Fact]
    public void A_feature_takes_part_in_all_that_happens()
    {
        Start(32, features: _kites.Install);
        Heard("hw");
        Assert.NotNull(World.Scenes.ActiveScene!.Roots.Select(root => root.Find("Kite")).FirstOrDefault(kite => kite is not null));

        PlayLevel(wins: true);
        Heard("svr");
        Assert.Equal(32, new Event("kite_seen").AddValueOfFeature("kites").Data["kites"]);
        Game.TapButton("Next level");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the next level begins");
        Heard("s");
        ContextsContainer.Get<GamePlayStateManager>().WinState();
        GoHome();
        Heard("vrW");

        PlayLevel(wins: false);
        GiveUp();
        Game.TapButton("Try again");
        Heard("s?gs");
        ContextsContainer.Get<GamePlayStateManager>().StuckState();
        GiveUp();
        GoHome();
        Heard("?gL");

        Game.TapButton("Level 34");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        var again = new Kites();
        Restart(game =>
        {
            game.RunUntil(() => game.HasButton("Level 34"), "home is open");
            Assert.Equal(32 + 33, again.Service.Kites);
            Assert.Equal("ahw", again.Heard);
        }, again.Install);
    }

    [Fact]
    public void A_feature_that_always_fails_keeps_nobody_from_playing()
    {
        ExpectFailure("no wind");
        Start(24, features: new Kites { Also = () => throw new InvalidOperationException("no wind") }.Install);
        PlayLevel(wins: true);
        GoHome();
        Assert.Equal((25, 520), (Player.GetLevel(), Coins));

        PlayLevel(wins: false);
        GiveUp();
        GoHome();
        Assert.True(Game.HasButton("Level 25"));
    }

    private void Heard(string calls)
    {
        Host.Run(3);
        Assert.Equal(calls, _kites.Heard[_heard..]);
        _heard = _kites.Heard.Length;
    }

    /// <summary>A board of three cars that match, or of seven that don't, in place of the next level's.</summary>
    private void PlayLevel(bool wins)
    {
        string cars = wins ? "RRR" : "RBYGVOP";
        Game.Open(LevelTexts.Board(cars));
        for (int x = 0; x < cars.Length; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => !PlayedGame.IsPlaying, "the level ends");
    }

    private void GiveUp()
    {
        for (; PlayedGame.State != GamePlayStateType.TryAgainState; Host.Run(1.5))
            Game.TapButton("Give up");
    }

    private void GoHome()
    {
        ContextsContainer.Get<GamePlayStateManager>().GamePlaySceneToHomeSceneState();
        Settle();
        Host.Run(3);
    }
}
